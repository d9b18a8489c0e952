import QtQuick
import Quellmar

// The talent for a class, with its terms and effects.
Item {
    id: panel

    required property var screen

    Heading {
        id: head
        icon: "awards"
        text: Say.name("OtherKind.talent")
    }
    ScrollArea {
        y: head.height + 6
        width: parent.width
        height: parent.height - y
        Column {
            width: panel.width - 10
            spacing: 8
            Prose { width: parent.width; text: panel.screen.words; color: Theme.faded }
            Headline {
                objectName: "talent"
                height: 34
                text: panel.screen.talent
            }
            Figure { text: panel.screen.points; font.pixelSize: Theme.smallSize }
            ProseLines { width: parent.width; lines: panel.screen.terms }
            Label { topPadding: 4; text: Say.word("talentRaises"); font.pixelSize: Theme.noteSize; color: Theme.faded }
            ProseLines { width: parent.width; lines: panel.screen.gains }
        }
    }
}
