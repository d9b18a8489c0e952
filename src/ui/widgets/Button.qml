import QtQuick
import Quellmar

// A button with text, an icon or both. `committing` makes it orange: the main button of its page or dialog box.
Pressable {
    id: button

    property bool committing: false
    property bool blocked: !enabled
    property color blockedInk: Theme.faded  // a blocked button is transparent, so this depends on the ground
    readonly property color ink: blocked ? blockedInk : committing ? Theme.emberInk : Theme.generalBlack
    readonly property real beforeText: icon.name ? 21 : 0

    implicitWidth: beforeText + label.implicitWidth + 26
    implicitHeight: Theme.buttonHeight
    font.pixelSize: Theme.phone ? 16 : 12
    font.bold: committing
    Accessible.name: text

    Box {
        anchors { fill: parent; topMargin: button.topInset; bottomMargin: button.bottomInset }
        radius: 3
        border: button.blocked ? Theme.grayToBlack : button.committing ? "transparent" : Theme.blackGray
        color: button.blocked ? "transparent"
             : button.committing ? (button.down ? Theme.emberPressed : button.hovered ? Theme.emberHover : Theme.ember)
             : button.down ? Theme.grayToBlack : button.hovered ? Theme.stripe : Theme.generalWhite
    }
    FocusRing { visible: button.visualFocus }
    Row {
        anchors.centerIn: parent
        spacing: 6
        Icon {
            visible: name
            size: 15
            name: button.icon.name
            color: button.ink
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            id: label
            visible: text
            width: Math.min(implicitWidth, button.width - 12 - button.beforeText)
            text: button.text
            font.pixelSize: button.font.pixelSize
            font.bold: button.font.bold
            color: button.ink
        }
    }
}
