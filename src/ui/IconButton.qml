import QtQuick
import QtQuick.Templates as T
import Quellmar

// A button that is only its icon. For those who can't see it, `text` says what it does, or else Theme does.
T.AbstractButton {
    id: button

    property real iconSize: 16
    property color ink: Theme.generalBlack
    readonly property bool pointed: hovered || visualFocus

    implicitWidth: Theme.phone ? 40 : 30
    implicitHeight: implicitWidth
    focusPolicy: Qt.TabFocus
    hoverEnabled: !Theme.phone
    Accessible.name: text || (Theme.iconNames[icon.name] ?? "")

    Box {
        visible: button.hovered || button.down
        anchors.fill: parent
        anchors.margins: 2
        radius: 3
        color: button.down ? Theme.grayToBlack : Theme.stripe
    }
    Icon {
        anchors.centerIn: parent
        size: button.iconSize
        line: 1.8
        name: button.icon.name
        color: button.enabled ? button.ink : Theme.faded
    }
    FocusRing { visible: button.visualFocus; anchors.margins: 0 }
}
