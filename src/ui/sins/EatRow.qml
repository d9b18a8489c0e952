import QtQuick
import Quellmar

// A dish, or a thing to examine: its level, what the next level needs, and a button to eat. Upgrades add a switch for
// automatic eating, a field for the amount to keep, and a button that produces more. On the phone the row itself is
// tapped.
LineRow {
    id: line

    // Where the columns are, which is the same in every row
    readonly property real raisesAt: label.x + (Theme.phone ? 180 : screen.hasCooks ? 110 : 148)
    readonly property real levelEnd: level.x + level.width
    readonly property real gaugeEnd: bites.x + bites.width
    readonly property real switchAt: knob.text ? width : tools.x + knob.x  // where no caption has room

    objectName: Theme.phone ? "eat" + row.id : ""
    implicitHeight: Theme.phone ? 44 : 32
    focusPolicy: Theme.phone ? focusPolicyInside : Qt.NoFocus
    running: row.isOn && screen.hasSwitches && row.pin < 0
    blocked: row.blocked
    controls: [eat, cook, knob, field]  // in the order of EatPage::Part
    room: width - level.x
    Accessible.name: `${text} ${row.level}`

    Aside {
        readonly property real room: level.x - x - 12

        visible: implicitWidth <= room  // else only the tooltip shows it
        x: Math.max(line.raisesAt, line.label.x + line.label.implicitWidth + 14)
        height: parent.height
        text: line.row.raises
    }
    Figure {
        id: level
        x: bites.x - width - 16
        height: parent.height
        text: line.row.level
        color: line.label.color
    }
    Item {
        id: bites
        x: Math.min(tools.x, line.width - (Theme.phone ? 80 : 0)) - width - 14  // on the phone, beside the heading's marks
        width: Theme.phone ? 90 : line.screen.hasCooks ? 84 : 110
        height: parent.height
        Figure {
            y: 1
            width: parent.width
            height: parent.height - 8
            horizontalAlignment: Text.AlignRight
            text: line.row.count
            font.pixelSize: Theme.noteSize
            color: Theme.faded
        }
        Gauge {
            y: parent.height - (Theme.phone ? 10 : 8)
            width: parent.width
            height: 3
            value: line.row.progress
            track: line.running ? Theme.streamTrack : Theme.grayToBlack
        }
    }
    component Do: LineButton {
        required part

        width: 76
        height: 26
    }
    Row {
        id: tools
        anchors { right: parent.right; rightMargin: 4 }
        height: parent.height
        spacing: 8
        LineToggle {
            id: knob
            line: line
            objectName: eat.objectName + "?"
            visible: line.screen.hasSwitches
            text: Theme.phone || !(line.screen.hasFields || line.screen.hasCooks) ? Say.name("OtherKind.Automation") : ""
            checked: line.row.isOn
            blocked: !line.row.canSwitch
            Accessible.name: `${line.screen.byItself}: ${line.text}`
            part: line.screen.ids.Switch
        }
        LineField {
            id: field
            line: line
            part: line.screen.ids.Field
            objectName: eat.objectName + "#"
            visible: line.screen.hasFields
            width: Theme.phone ? 60 : 50
            height: Theme.phone ? 40 : 22
            value: line.row.keeps
            onEntered: typed => line.screen.keep(line.row.id, typed)
        }
        Do {
            id: cook
            line: line
            part: line.screen.ids.Cook
            objectName: eat.objectName + "+"
            visible: line.screen.hasCooks && !Theme.phone
            opacity: line.row.cook ? 1 : 0
            enabled: line.row.cook
            text: line.row.cook
            blocked: !line.row.canCook
        }
        Do {
            id: eat
            line: line
            part: line.screen.ids.Eat
            objectName: "eat" + line.row.id
            visible: !Theme.phone
            text: line.screen.button
            blocked: line.blocked
        }
    }
}
