import QtQuick
import Quellmar

// How much the hero has lived, the number for it, and the button that asks for a higher one.
Item {
    id: church

    required property var screen
    property bool committing: true  // its button may be the orange one

    visible: screen.known

    Heading {
        id: head
        width: parent.width
        icon: "ritual"
        text: church.screen.title
        HelpMark { screen: church.screen; section: "sacred_ritual" }
    }
    Column {
        id: counted
        y: head.height + 6
        width: parent.width
        spacing: 8
        Prose { width: parent.width; text: church.screen.words; color: Theme.faded }
        Label {
            objectName: "rank"
            width: parent.width
            height: 34
            text: church.screen.rank
            font.family: Theme.placeFont
            font.pixelSize: Theme.placeSize
        }
        Gauge {
            width: parent.width
            height: 5
            value: church.screen.progress
            color: Theme.stream
            track: Theme.grayToBlack
        }
        Label { text: church.screen.count; font.family: Theme.numberFont; font.pixelSize: Theme.smallSize }
        RitualButton {
            objectName: "sacredRitual"
            screen: church.screen
            text: church.screen.title
            blocked: !church.screen.ready
            committing: church.screen.ready && church.committing
        }
        OptionList { width: parent.width; screen: church.screen.options }
    }
    ScrollArea {
        y: counted.y + counted.height + 14
        width: parent.width
        height: parent.height - y
        Prose {
            width: parent.width
            text: church.screen.terms
            font.family: Theme.textFont
            font.pixelSize: Theme.smallSize
        }
    }
}
