import QtQuick
import Quellmar

// How much the hero has lived, the number for it, and the button that asks for a higher one.
Item {
    id: church

    required property var screen

    visible: screen.known

    Heading {
        id: head
        width: parent.width
        icon: "ritual"
        text: church.screen.title
        HelpMark { screen: church.screen; section: "sacred_ritual" }
    }
    ScrollArea {
        y: head.height + 6
        width: parent.width + 10
        height: parent.height - y

        Column {
            width: parent.width - 10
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
                committing: church.screen.ready
            }
            OptionList { width: parent.width; screen: church.screen.options }
            Prose {
                width: parent.width
                topPadding: 6
                text: church.screen.terms
                font.family: Theme.textFont
                font.pixelSize: Theme.smallSize
            }
        }
    }
}
