import QtQuick
import Quellmar

// A button that shows only an icon. Its name for screen readers is `text`, or else what the icon usually means.
Pressable {
    id: button

    property real iconSize: 16
    property color ink: Theme.generalBlack

    implicitWidth: Theme.phone ? 40 : 30
    implicitHeight: implicitWidth
    Accessible.name: text || meaning()

    function meaning() {
        switch (icon.name) {
        case "close": return Say.name("OtherKind.Close")
        case "help": return Say.name("OtherKind.Help_section")
        case "left": return Say.name("OtherKind.Back")
        case "right": return Say.word("fileDialogMore")
        default: return ""
        }
    }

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
