import QtQuick
import Quellmar

// The hero's base stats in one line.
Item {
    id: panel

    required property var screen

    objectName: "heroStats"
    implicitHeight: Theme.phone ? 42 : 26

    Rule { width: parent.width }
    Caption { visible: Theme.phone; x: 3; y: 2; height: 14; text: Say.word("baseStats") }
    Row {
        y: Theme.phone ? 13 : 2
        spacing: Theme.phone ? 4 : 5
        Caption { visible: !Theme.phone; height: panel.height - 2; leftPadding: 3; text: Say.word("baseStats") }
        Repeater {
            model: panel.screen.rows
            LabeledValue {
                required property var row
                objectName: "heroStat" + row.id
                height: panel.height - parent.y
                screen: panel.screen
                rowId: row.id
                text: row.name
                numberRoom: Theme.phone ? 60 : 50
                value: row.value
            }
        }
    }
}
