import QtQuick
import Quellmar

// Left: the sacred ritual. Right: the dark ritual, with its consequences.
Item {
    id: page

    required property var screen
    readonly property real half: (width - 2 * Theme.columnGap) / 2

    objectName: "rituals"

    component Words: Prose { width: parent.width }

    SacredRitualPanel {
        width: page.half
        height: page.height
        screen: page.screen.sacredRitual
    }
    Rule {
        visible: page.screen.known
        standing: true
        x: page.half + Theme.columnGap
        height: parent.height
    }
    Item {
        visible: page.screen.known
        x: page.width - width
        width: page.half
        height: page.height

        Heading {
            id: head
            width: parent.width
            icon: "dark"
            text: Say.name("OtherKind.Dark_Ritual")
            HelpMark { screen: page.screen; section: "dark_ritual" }
        }
        CirclePicture {
            id: picture
            y: head.height + 6
            width: parent.width
            height: width * 84 / 340
            fullness: page.screen.water
        }
        ScrollArea {
            id: prospect
            y: picture.y + picture.height + 8
            width: parent.width
            height: kneel.y - y - 10
            Column {
                width: parent.width - 10
                spacing: 3
                Words {
                    text: page.screen.talentByWaiting
                    color: page.screen.talentFalls ? Theme.cost : Theme.generalBlack
                }
                Item { width: 1; height: 3 }
                Label { text: page.screen.gone.label ?? ""; font.pixelSize: Theme.smallSize; color: Theme.cost }
                Words { objectName: "gone"; text: page.screen.gone.text ?? "" }
                Item { width: 1; height: 3 }
                Label { text: page.screen.stays.label ?? ""; font.pixelSize: Theme.smallSize; color: Theme.stream }
                Words { objectName: "stays"; text: page.screen.stays.text ?? "" }
                Rule { width: parent.width }
                ProseLines { width: parent.width; lines: page.screen.talent }
            }
        }
        RitualButton {
            id: kneel
            objectName: "darkRitual"
            screen: page.screen
            text: Say.name("OtherKind.Dark_Ritual")
            anchors { bottom: parent.bottom; bottomMargin: 4 }
            blocked: !page.screen.ready
            // Only the recommended ritual is orange: not while a rank is due, or if talent would fall.
            committing: page.screen.ready && !page.screen.sacredRitual.ready && !page.screen.talentFalls
            Keys.onUpPressed: prospect.scroll(-40)
            Keys.onDownPressed: prospect.scroll(40)
        }
        Label {
            x: kneel.width + 12
            y: kneel.y
            height: kneel.height
            width: parent.width - x
            text: page.screen.wait
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            color: page.screen.ready ? Theme.generalBlack : Theme.faded
        }
    }
}
