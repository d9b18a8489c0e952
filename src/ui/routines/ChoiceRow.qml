import QtQuick
import Quellmar

// A row of a ChoiceList: the routine's effect and level, and a switch, a button or both. The arrow keys move between
// them.
LineRow {
    id: line

    implicitHeight: Theme.phone ? 52 : 40
    running: row.running
    waiting: row.waiting
    locked: row.locked
    controls: [give, knob]
    room: width - level.x
    label.y: Theme.phone ? 4 : 2
    label.height: Theme.phone ? 24 : 20
    Accessible.name: `${text} ${row.level}`
    Accessible.description: row.words

    Label {
        x: line.label.x
        y: line.label.y + line.label.height
        width: buttons.x - 8 - x
        height: 17
        text: line.row.words
        font.pixelSize: Theme.phone ? 12 : 11
        color: line.waiting ? Theme.generalBlack : Theme.faded
    }
    Figure {
        id: level
        x: buttons.x - width - 10
        y: line.label.y
        height: line.label.height
        text: line.row.level
        font.pixelSize: Theme.phone ? 13 : Theme.textSize
        color: line.label.color
    }
    Row {
        id: buttons
        anchors { right: parent.right; rightMargin: 6 }
        height: parent.height
        spacing: 10
        LineButton {
            id: give
            line: line
            objectName: line.objectName + "!"
            visible: text || icon.name
            width: icon.name ? Theme.buttonHeight : implicitWidth
            height: Theme.buttonHeight
            icon.name: line.screen.button === "+" ? "plus" : ""
            text: icon.name ? "" : line.screen.button
            blocked: !line.row.ready
            Accessible.name: `${line.screen.button} ${line.text}`
            onClicked: line.screen.tap(line.row.id)
            Keys.onRightPressed: line.take(1)
        }
        LineToggle {
            id: knob
            line: line
            objectName: line.objectName + "?"
            visible: line.row.hasSwitch
            checked: line.row.isOn
            blocked: line.locked
            Accessible.name: line.text
            onClicked: line.screen.toggle(line.row.id)
            Keys.onLeftPressed: line.take(0)
        }
    }
}
