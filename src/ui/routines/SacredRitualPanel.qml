import QtQuick
import Quellmar

// The rank, the progress to the next one, and the button of the sacred ritual.
Item {
    id: panel

    required property var screen

    visible: screen.known

    Heading {
        id: head
        icon: "ritual"
        text: Say.name("OtherKind.Sacred_Ritual")
        HelpMark { screen: panel.screen; section: "sacred_ritual" }
    }
    ScrollArea {
        y: head.height + 6
        width: parent.width + 10
        height: parent.height - y
        Keys.onPressed: event => press(event)

        Column {
            width: parent.width - 10
            spacing: 8
            Prose { width: parent.width; text: Say.name("OtherKind.Sacred_Ritual_Description"); color: Theme.faded }
            Headline {
                objectName: "rank"
                width: parent.width
                height: 34
                text: panel.screen.rank
            }
            Gauge {
                width: parent.width
                height: 5
                value: panel.screen.progress
            }
            Row {
                spacing: 6
                Aside { text: Say.word("towardsNextRank") }
                Figure { text: panel.screen.count; font.pixelSize: Theme.smallSize }
            }
            RitualButton {
                objectName: "sacredRitual"
                screen: panel.screen
                text: Say.name("OtherKind.Sacred_Ritual")
                blocked: !panel.screen.ready
                committing: panel.screen.ready
            }
            OptionList { width: parent.width; screen: panel.screen.options }
            ProseLines { width: parent.width; topPadding: 6; lines: panel.screen.terms }
        }
    }
}
