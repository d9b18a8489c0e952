import QtQuick
import Quellmar

// The templates of a TemplateList, each a numbered button. Empty ones are faded.
Grid {
    id: sets

    required property var screen

    spacing: 5
    Repeater {
        model: sets.screen.rows
        Button {
            required property var row
            objectName: "template" + row.id
            width: (sets.width + sets.spacing) / sets.columns - sets.spacing
            text: row.id
            blocked: row.empty
            screen: sets.screen
            rowId: row.id
        }
    }
}
