import QtQuick
import Quellmar

// A row of a HabitList: the routine's effect, level and habits. The arrow keys move between its buttons.
LineRow {
    id: line

    required property string atOnce  // how many habits a click moves

    implicitHeight: Theme.phone ? 62 : 50
    running: row.running
    waiting: row.waiting  // it has habits, but can't go on; `words` tell why
    locked: row.locked
    controls: [less, more]
    room: width - (Theme.phone ? less.x + 2 : level.x)
    label.y: Theme.phone ? 2 : 3
    label.height: Theme.phone ? 23 : 20
    Accessible.name: `${text} ${row.level}`
    Accessible.description: row.words

    Label {
        x: line.label.x
        y: line.label.y + line.label.height
        width: (Theme.phone ? less.x : note.x) - 6 - x
        height: 17
        text: line.row.words
        font.pixelSize: Theme.phone ? 12 : 11
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 11
        color: line.waiting ? Theme.generalBlack : Theme.faded
    }
    Label {
        id: note
        x: Theme.phone ? line.label.x : less.x - 10 - width
        y: Theme.phone ? level.y : line.label.y + line.label.height
        height: 17
        text: line.locked ? "" : line.row.note
        font.pixelSize: Theme.noteSize
        color: Theme.stream
    }
    Figure {
        id: level
        x: less.x - width - 10
        y: Theme.phone ? 41 : line.label.y
        height: Theme.phone ? 17 : line.label.height
        text: line.row.level
        font.pixelSize: Theme.phone ? 13 : Theme.textSize
        color: line.label.color
    }
    Gauge {
        visible: !line.locked
        x: Theme.phone && line.row.note ? note.x + note.width + 8 : line.label.x
        y: parent.height - (Theme.phone ? 11 : 7)
        width: (Theme.phone ? level.x - 8 : less.x - 10) - x
        height: 3
        value: line.row.progress
        track: line.running ? Theme.streamTrack : Theme.grayToBlack
    }
    component Step: LineButton {
        width: Theme.buttonHeight
        height: width
    }
    Step {
        id: less
        line: line
        objectName: line.objectName + "-"
        x: more.x - width - 38
        icon.name: "minus"
        blocked: !line.row.canCall
        Accessible.name: `${line.text} -${line.atOnce}`
        onClicked: line.screen.callBack(line.row.id)
        Keys.onRightPressed: line.take(1)
    }
    Figure {
        x: less.x + less.width
        width: more.x - x
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        text: line.row.habits
        font.bold: true
        color: line.label.color
    }
    Step {
        id: more
        line: line
        objectName: line.objectName + "+"
        x: parent.width - width - 6
        icon.name: "plus"
        blocked: !line.row.canSend
        Accessible.name: `${line.text} +${line.atOnce}`
        onClicked: line.screen.send(line.row.id)
        Keys.onLeftPressed: line.take(0)
    }
}
