import QtQuick
import Quellmar

// Routines to which the player gives levels, below an explanation.
Item {
    id: list

    required property var screen

    objectName: "choices"

    Heading {
        id: heading
        icon: list.screen.icon
        text: list.screen.title
        count: list.screen.note
        note: list.screen.switchName
    }
    Prose {
        id: words
        objectName: "choiceWords"
        y: heading.height + 2
        width: parent.width
        height: text ? implicitHeight : 0
        text: list.screen.words
        font.pixelSize: Theme.smallSize
        color: Theme.faded
    }
    LineList {
        id: view
        y: words.y + words.height + (words.text ? 6 : 0)
        height: options.y - y
        screen: list.screen
        delegate: ChoiceRow { objectName: "choice" + row.id }
    }
    Loader {
        id: options
        active: list.screen.options
        y: parent.height - height
        width: parent.width
        sourceComponent: OptionList { width: list.width; screen: list.screen.options }
    }
}
