import QtQuick
import Quellmar

// An award or a title: its name, its effect or reward, the progress, and the button that claims or selects it.
LineRow {
    id: line

    objectName: "award" + row.id
    implicitHeight: head ? (Theme.phone ? 34 : 28) : Theme.phone ? 58 : 46
    fresh: row.fresh
    due: row.due
    running: row.running
    controls: [button]
    room: width - button.x + 4
    label.y: head ? 0 : Theme.phone ? 4 : 3
    label.height: head ? height : Theme.phone ? 25 : 20
    label.font.bold: running || head
    label.color: head || row.cleared ? Theme.faded : Theme.generalBlack
    Accessible.description: row.words

    Tick {
        visible: line.row.cleared
        x: 3
        y: line.label.y + (line.label.height - height) / 2
        size: 14
        line: 2.2
    }
    Label {
        x: line.label.x + Math.min(line.label.implicitWidth, line.label.width) + 14
        y: line.label.y
        width: button.x - 10 - x
        height: line.label.height
        horizontalAlignment: Text.AlignRight
        text: line.row.note
        font.pixelSize: Theme.smallSize
    }
    Aside {
        visible: !line.head
        x: line.label.x
        y: line.label.y + line.label.height
        width: line.label.width
        height: Theme.phone ? 20 : 17
        text: line.row.words
        font.family: Theme.voiceFont
    }
    Gauge {
        visible: line.row.progress >= 0
        x: line.label.x
        y: parent.height - 5
        width: line.label.width
        height: 3
        value: line.row.progress
    }
    LineButton {
        id: button
        line: line
        objectName: "take" + line.row.id
        visible: !line.head
        anchors { right: parent.right; rightMargin: 6 }
        width: Theme.phone ? 110 : 92
        height: Theme.buttonHeight
        text: line.row.button
        blocked: line.row.blocked
        onClicked: line.screen.take(line.row.id)
    }
}
