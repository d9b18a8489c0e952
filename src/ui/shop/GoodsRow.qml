import QtQuick
import Quellmar

// An item of the shop: its name, description and number, and the button. On the phone the row itself is tapped.
LineRow {
    id: line

    objectName: Theme.phone ? "goods" + row.id : ""
    implicitHeight: Theme.phone ? Theme.rowHeight : head ? 30 : 32
    fresh: row.fresh
    blocked: row.blocked && !row.running
    running: row.running
    controls: [button]
    room: width - (head ? 408 : Theme.gutter + 196)
    label.x: head ? 2 : Theme.gutter
    label.font.family: head ? Theme.headingFont : Theme.textFont
    label.font.pixelSize: head ? Theme.headingSize : Theme.textSize

    Tick {
        visible: line.row.cleared
        x: 3
        size: 14
        line: 2.2
        anchors.verticalCenter: parent.verticalCenter
    }
    Rule { visible: line.head; y: parent.height - 2; width: parent.width; color: Theme.blackGray }
    Aside {
        x: line.end + 2
        width: count.x - x - 8
        height: parent.height
        text: line.row.words
        font.family: Theme.voiceFont
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 11
    }
    Figure {
        id: count
        x: parent.width - width - (Theme.phone ? 84 : 104)
        width: Theme.phone ? 76 : 60
        height: parent.height
        horizontalAlignment: Text.AlignRight
        text: line.row.count
        color: line.row.blocked ? Theme.faded : Theme.generalBlack
    }
    LineButton {
        id: button
        line: line
        objectName: "goods" + line.row.id
        visible: line.row.price && !Theme.phone
        autoRepeat: line.row.repeats
        anchors { right: parent.right; rightMargin: 4 }
        width: 84
        height: 26
        text: line.row.price
        font.family: Theme.numberFont
        blocked: line.row.blocked
        onClicked: line.screen.tap(line.row.id)
    }
    Figure {
        visible: Theme.phone
        anchors { right: parent.right; rightMargin: 10 }
        height: parent.height
        text: line.row.price
        color: line.row.blocked ? Theme.faded : Theme.generalBlack
    }
}
