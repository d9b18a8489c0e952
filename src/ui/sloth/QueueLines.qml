import QtQuick
import Quellmar

// The lines of a queue, which can be moved, counted and removed, below its name.
Item {
    id: list

    required property var screen
    property bool narrow: false

    Heading {
        id: heading
        icon: list.narrow ? "" : "queue"
        text: list.screen.title
        Row {
            height: parent.height
            Aside {
                objectName: "places"
                height: parent.height
                text: list.screen.places
                font.family: Theme.numberFont
            }
            HelpMark { objectName: "helpMark"; visible: !list.narrow; screen: list.screen; section: "sloth_action" }
        }
    }
    Caption {
        visible: Theme.phone && !list.narrow && view.count > 0
        x: list.width - 116 - width  // over the counts
        text: Say.word("howOften")
    }
    LineList {
        id: view
        y: heading.height + 2
        width: rowWidth + (list.narrow ? 6 : 10)
        screen: list.screen
        delegate: MovingRow {
            id: place
            QueueLine {
                objectName: "line" + place.index
                width: list.width
                row: place.row
                index: place.index
                narrow: list.narrow
                focusPolicyInside: place.focusPolicyInside
                screen: list.screen
            }
        }
    }
    Hint { visible: view.count === 0; under: view; text: Theme.phone ? Say.word("tapAndChoose") : Say.word("pointAndPress") }
}
