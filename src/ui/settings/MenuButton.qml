import QtQuick
import Quellmar

// A wide button with an icon, a name and a description.
Pressable {
    id: button

    required property var row  // a WayRow
    readonly property color ink: row.blocked ? Theme.faded : Theme.generalBlack

    text: row.name
    rowId: row.id
    implicitHeight: Math.max(Theme.phone ? 42 : 30, column.height + 10)

    Ground {
        visible: (button.hovered || button.down) && !button.row.blocked
        color: button.down ? Theme.grayToBlack : Theme.stripe
    }
    Icon {
        x: 4
        size: Theme.phone ? 20 : 17
        name: button.row.icon
        color: button.ink
        y: (Math.min(parent.height, Theme.phone ? 72 : 58) - height) / 2  // stays near the name
    }
    Column {
        id: column
        x: Theme.phone ? 36 : 32
        width: parent.width - x - 20
        anchors.verticalCenter: parent.verticalCenter
        Label { width: parent.width; text: button.text; color: button.ink }
        Prose {
            visible: text
            width: parent.width
            text: button.row.words
            font.pixelSize: Theme.phone ? 14 : 12
            lineHeight: 1
            color: Theme.faded
        }
    }
    Dot {
        visible: button.row.fresh
        due: button.row.due
        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
    }
    Rule { y: parent.height - height; width: parent.width }
    FocusRing { visible: button.visualFocus; anchors.margins: 0; radius: 3 }
}
