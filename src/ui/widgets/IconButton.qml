import QtQuick
import Quellmar

// A button that shows only an icon. Its name for screen readers is `text`, or else the icon's in Theme.iconNames.
Pressable {
    id: button

    property real iconSize: 16
    property color ink: Theme.generalBlack

    implicitWidth: Theme.phone ? 40 : 30
    implicitHeight: implicitWidth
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
