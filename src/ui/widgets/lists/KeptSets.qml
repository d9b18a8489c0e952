import QtQuick
import Quellmar

// What the player has kept for later, a numbered button each. What nothing is kept in yet is faded.
Grid {
    id: sets

    required property var screen

    spacing: 5
    Repeater {
        model: sets.screen.rows
        Button {
            id: set
            required property var row
            objectName: "kept" + row.id
            width: (sets.width + sets.spacing) / sets.columns - sets.spacing
            text: row.id
            blocked: row.empty
            onClicked: sets.screen.tap(row.id)
            onPointedChanged: sets.screen.point(row.id, pointed)
            RowFrame { selected: sets.screen.selected === set.row.id }
        }
    }
}
