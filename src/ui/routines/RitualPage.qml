import QtQuick
import Quellmar

// Left: the sacred ritual. Right: the dark ritual, with its consequences.
Item {
    id: page

    required property var screen
    readonly property real half: (width - 2 * Theme.columnGap) / 2

    objectName: "rituals"

    component Talent: Column {
        property alias text: name.text
        property string value
        property alias color: figure.color
        readonly property alias number: figure
        width: parent.width / 2 - 8
        Aside { id: name; width: parent.width }
        Headline {
            id: figure
            width: parent.width
            height: 34
            text: parent.value
            fontSizeMode: Text.HorizontalFit
        }
    }
    component Changes: Column {
        id: changes
        property alias text: title.text
        property alias color: title.color
        property var lines
        width: parent.width / 2 - 8
        Label { id: title; width: parent.width; font.pixelSize: Theme.smallSize; font.bold: true }
        Repeater {
            model: changes.lines.length  // not the lines, which would replace all items with each new number
            Label {
                required property int index
                width: parent.width
                height: Theme.phone ? 18 : 17
                text: changes.lines[index] ?? ""
                font.pixelSize: Theme.phone ? 13 : 12
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 10
            }
        }
    }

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
            icon: "dark"
            text: Say.name("OtherKind.Dark_Ritual")
            HelpMark { screen: page.screen; section: "dark_ritual" }
        }
        CirclePicture {
            id: picture
            visible: prospect.room > height + 6 + details.height
            y: head.height + 6
            width: parent.width
            height: width * 84 / 340
            fullness: page.screen.water
        }
        Item {
            id: talent
            y: picture.visible ? picture.y + picture.height + 6 : picture.y
            width: parent.width
            height: after.height
            Talent {
                objectName: "talentNow"
                text: Say.name("OtherKind.Current_Talent")
                value: page.screen.talentNow
            }
            Label {
                x: (parent.width - width) / 2 - 12
                y: after.number.y
                height: after.number.height
                text: "→"
                font.pixelSize: 20
                color: Theme.faded
            }
            Talent {
                id: after
                objectName: "talentAfter"
                x: parent.width / 2 + 8
                text: Say.name("OtherKind.Next_Talent")
                value: page.screen.talentAfter
                color: page.screen.ready ? Theme.generalBlack : Theme.faded
            }
        }
        Label {
            id: later
            y: talent.y + talent.height
            width: parent.width
            text: page.screen.talentLater
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            font.pixelSize: Theme.smallSize
            color: page.screen.ready && page.screen.talentFalls ? Theme.cost : Theme.faded
        }
        ScrollArea {
            id: prospect
            readonly property real room: kneel.y - 10 - (head.height + 6 + talent.height + later.height + 6)
            y: later.y + later.height + 6
            width: parent.width
            height: kneel.y - 10 - y
            Column {
                id: details
                width: parent.width - 10
                spacing: 6
                Rule { width: parent.width }
                Row {
                    width: parent.width
                    spacing: 16
                    Changes {
                        objectName: "gone"
                        text: Say.word("willBeGone")
                        lines: page.screen.gone
                        color: Theme.cost
                    }
                    Changes {
                        objectName: "stays"
                        text: Say.word("willStay")
                        lines: page.screen.stays
                        color: Theme.stream
                    }
                }
                Rule { width: parent.width }
                ProseLines { width: parent.width; lines: page.screen.factors }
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
