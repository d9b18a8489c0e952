import QtQuick
import Quellmar

// A shortcut slot: its number, the icon of its kind, and the first letter of its name.
Pressable {
    id: slot

    property int number: 1
    property bool blocked: false
    readonly property bool empty: !icon.name
    readonly property color ink: blocked ? Theme.faded : Theme.generalBlack

    implicitWidth: Theme.slotSize
    implicitHeight: Theme.slotSize

    Box {
        anchors.fill: parent
        radius: 3
        color: slot.empty ? "transparent" : slot.hovered ? Theme.stripe : Theme.generalWhite
        border: slot.empty ? Theme.emptySlot : slot.blocked ? Theme.leaf : Theme.blackGray
    }
    Figure {
        x: slot.width * 0.14
        y: slot.height * 0.07
        height: slot.height * 0.38
        text: slot.number
        font.pixelSize: Math.round(slot.width * 0.31)
        font.bold: true
        color: slot.empty ? Theme.clothInk : slot.ink
    }
    Icon {
        visible: !slot.empty
        x: slot.width * 0.10
        y: slot.height * 0.55
        size: slot.width * 0.34
        line: 1.9
        name: slot.icon.name
        color: slot.ink
    }
    Label {
        visible: !slot.empty
        x: slot.width * 0.43
        width: slot.width * 0.53
        height: slot.height
        horizontalAlignment: Text.AlignHCenter
        elide: Text.ElideNone
        text: slot.text
        font.family: Theme.headingFont
        font.pixelSize: Math.round(slot.width * 0.47)
        color: slot.ink
    }
    FocusRing { visible: slot.visualFocus }
}
