import QtQuick
import Quellmar

// Members above, candidates below, under the same captions. In the phone layout they scroll as one.
Item {
    id: page

    required property var screen
    readonly property int firstCell: Theme.phone ? 226 : 204
    readonly property var numberCells: Theme.phone ? [84, 74, 74, 74, 74, 102] : [76, 62, 62, 62, 62, 84]
    readonly property int skillCell: Theme.phone ? 232 : 200

    objectName: "party"

    SkillChoice { visible: screen.open; anchors.fill: parent; screen: page.screen.skills }

    Item {
        id: lists
        visible: !page.screen.skills.open
        anchors.fill: parent

        property bool drags: false  // a member; the grip scrolls then

        function showMember(place) {
            if (!Theme.phone) return members.positionViewAtIndex(place, ListView.Contain)
            const top = friends.contentY - friends.originY
            const least = Math.max(0, (place + 2.5) * Theme.rowHeight - friends.height)  // not below the commands
            if (top < least || top > place * Theme.rowHeight) jump.go(least)
        }

        // The title loses its text, and the templates their caption, when there is no room.
        Item {
            id: tools

            // Hidden as long as there is only the hero.
            readonly property bool hasSets: page.screen.templates.rows.count > 0 && !page.screen.friends.hint
            readonly property real room: width - modes.width - effects.width - 16
            readonly property real setsWidth: hasSets ? sets.width + 8 : 0

            width: parent.width
            height: Theme.buttonHeight
            Row {
                id: modes
                height: Theme.areaHeight
                Repeater {
                    model: page.screen.modes
                    AreaTab {
                        required row
                        objectName: "mode" + row.id
                        close: Theme.phone
                        screen: page.screen
                        part: page.screen.ids.Mode
                    }
                }
            }
            Row {
                anchors.right: parent.right
                spacing: 8
                Button {
                    id: called
                    readonly property bool fits: beforeText + words.advanceWidth + 34 < tools.room - tools.setsWidth
                    objectName: "titles"
                    visible: page.screen.title
                    icon.name: "awards"
                    text: fits ? page.screen.title : ""
                    Accessible.name: `${Say.name("OtherKind.Change_Title")}: ${page.screen.title}`
                    screen: page.screen
                    part: page.screen.ids.ChangeTitle
                    TextMetrics { id: words; font: called.font; text: page.screen.title }
                    Dot {
                        objectName: "newTitle"
                        visible: page.screen.hasNewTitle
                        anchors { right: parent.right; top: parent.top; margins: 3 }
                    }
                }
                Caption {
                    readonly property real room: tools.room - tools.setsWidth - (called.visible ? called.width + 8 : 0)
                    visible: tools.hasSets && implicitWidth < room
                    height: parent.height
                    text: page.screen.templates.title
                }
                TemplateList {
                    id: sets
                    visible: tools.hasSets
                    width: columns * (columns > 5 ? (Theme.phone ? 33 : 28) : Theme.phone ? 45 : 33) - spacing
                    columns: Math.max(1, screen.rows.count)
                    screen: page.screen.templates
                }
                Button {
                    id: effects
                    objectName: "effects"
                    text: Say.name("OtherKind.Effect_Summary_Label")
                    screen: page.screen
                    part: page.screen.ids.Effects
                }
            }
        }
        Wardrobe {
            visible: page.screen.showsGear
            y: tools.height + 4
            width: parent.width
            height: parent.height - y
            screen: page.screen.wardrobe
            options: page.screen.options
        }
        Heading {
            id: heading

            // In the phone layout the rows of both lists pass under it.
            readonly property bool overAllies: Theme.phone && friends.contentY - friends.originY > below.y + 10

            visible: !page.screen.showsGear
            y: tools.height + 4
            icon: "party"
            text: overAllies ? Say.name("OtherKind.Ally") : Say.name("OtherKind.Party")
            count: overAllies ? "" : page.screen.members.note
            // The captions of both lists
            Item {
                width: heading.width - page.firstCell
                height: parent.height
                Row {
                    height: parent.height
                    Repeater {
                        model: page.screen.captions
                        Caption {
                            required property int index
                            required property string modelData
                            width: page.screen.showsSkills ? page.skillCell : page.numberCells[index]
                            leftPadding: page.screen.showsSkills ? 8 : 0
                            horizontalAlignment: page.screen.showsSkills ? Text.AlignLeft : Text.AlignRight
                            text: modelData
                        }
                    }
                }
                HelpMark { visible: !Theme.phone; anchors.right: parent.right; screen: page.screen; section: "main_party" }
            }
        }
        // In the phone layout: to the other list, and back to where the player was among the allies.
        Pressable {
            id: jump

            property real leftAt: 0

            function go(to) {
                if (heading.overAllies) leftAt = friends.contentY - friends.originY
                friends.scrollTo(to)
            }

            objectName: "jump"
            visible: Theme.phone && heading.visible && friends.count > 0
            x: page.firstCell - width + 4
            y: heading.y - 4
            width: other.implicitWidth + 34
            height: 38
            text: heading.overAllies ? Say.name("OtherKind.Party") : Say.name("OtherKind.Ally")
            onClicked: {
                if (heading.overAllies) return go(0)
                go(Math.max(leftAt, below.y))
                leftAt = 0
            }
            Aside {
                id: other
                x: 8
                height: parent.height
                text: jump.text
            }
            Icon {
                x: parent.width - width - 8
                size: 12
                line: 2
                name: heading.overAllies ? "up" : "down"
                color: Theme.faded
                anchors.verticalCenter: parent.verticalCenter
            }
            FocusRing { visible: jump.visualFocus; anchors.margins: 0; radius: 3 }
        }
        Connections {
            target: page.screen
            function onPlaced(place) { if (!lists.drags) Qt.callLater(lists.showMember, place) }
        }
        FocusScope {
            id: upper
            parent: Theme.phone ? friends.headerItem : lists
            visible: !page.screen.showsGear
            y: Theme.phone ? 0 : heading.y + heading.height + 2
            width: lists.width
            height: below.y + below.height + 2

            LineList {
                id: members
                height: heightAbove(friends, lists.height - upper.y - below.gap - below.height - 2 - hero.room)
                scrolls: !Theme.phone
                screen: page.screen.members
                delegate: MovingRow {
                    id: place
                    PartyRow {
                        id: member
                        objectName: "member" + place.row.id
                        view: place.view
                        row: place.row
                        index: place.index
                        columns: page
                        controls: [skill, up, down, home]
                        focusPolicyInside: place.focusPolicyInside
                        held: grip.held
                        tools: [
                            LineTool {
                                id: up
                                line: member
                                objectName: "up" + place.row.id
                                icon.name: "up"
                                can: place.row.canUp
                                text: `${member.text}: ${Say.word("moveUp")}`
                                onClicked: page.screen.members.move(place.row.id, -1)
                            },
                            LineTool {
                                id: down
                                line: member
                                objectName: "down" + place.row.id
                                icon.name: "down"
                                can: place.row.canDown
                                text: `${member.text}: ${Say.word("moveDown")}`
                                onClicked: page.screen.members.move(place.row.id, +1)
                            },
                            LineTool {
                                id: home
                                line: member
                                objectName: "home" + place.row.id
                                icon.name: "close"
                                can: place.row.canChange
                                text: `${member.text}: ${Say.name("OtherKind.Remove")}`
                                onClicked: page.screen.members.sendHome(place.row.id)
                            }
                        ]
                        Grip {
                            id: grip
                            objectName: "grip" + place.row.id
                            width: Theme.phone ? 38 : Theme.gutter
                            height: parent.height
                            index: place.index
                            onHeldChanged: lists.drags = held
                            onMoved: step => page.screen.members.move(place.row.id, step)
                        }
                    }
                }
            }

            Heading {
                id: below

                readonly property int gap: Theme.phone ? 4 : 10
                y: members.y + members.height + gap + (Theme.phone ? hero.room : 0)
                implicitHeight: page.screen.friends.hint ? Theme.headingHeight : Theme.toolHeading
                icon: "party"
                text: Say.name("OtherKind.Ally")
                Row {
                    height: below.height - 8
                    spacing: 8
                    Toggle {
                        objectName: "editFriends"
                        visible: !page.screen.friends.hint
                        anchors.verticalCenter: parent.verticalCenter
                        text: page.screen.friends.editText
                        checked: page.screen.friends.editing
                        screen: page.screen
                        part: page.screen.ids.EditFriends
                    }
                    ListFilter {
                        visible: page.screen.friends.many  // a short list needs none
                        name: "friends"
                        screen: page.screen.friends
                        choices: page.screen.friends.words
                        chosen: page.screen.friends.word
                        choiceWidth: Theme.phone ? 210 : 204
                        placeholderText: Say.name("OtherKind.InputNameOrEffects")
                        onChoose: index => page.screen.friends.chooseWord(index)
                    }
                }
            }
        }
        LineList {
            id: friends
            visible: !page.screen.showsGear
            above: upper
            Accessible.name: Say.name("OtherKind.Ally")
            y: heading.y + heading.height + 2 + (Theme.phone ? 0 : upper.height)
            height: parent.height - y - (Theme.phone ? 0 : hero.room)
            screen: page.screen.friends
            delegate: PartyRow {
                id: other

                objectName: "friend" + row.id
                columns: page
                controls: [skill, listed, join]
                tools: [
                    Toggle {
                        id: listed
                        objectName: "list" + other.row.id
                        visible: page.screen.friends.editing
                        focusPolicy: other.focusPolicyInside
                        anchors.verticalCenter: parent.verticalCenter
                        checked: other.row.listed
                        Accessible.name: other.text
                        onClicked: page.screen.friends.list(other.row.id, !checked)
                    },
                    LineTool {
                        id: join
                        line: other
                        objectName: "join" + other.row.id
                        icon.name: other.row.member ? "check" : "plus"
                        can: other.row.canChange
                        text: `${other.text}: ${Say.name("OtherKind.Set_Party")}`
                        onClicked: page.screen.friends.takeAlong(other.row.id)
                    }
                ]
                Tick {  // above the pin
                    visible: Theme.phone && other.row.member
                    x: 3
                    y: other.row.pin >= 0 ? 1 : (parent.height - height) / 2
                }
            }
        }
        HeroPanel {
            id: hero
            readonly property real room: visible ? height : 0
            parent: Theme.phone ? upper : lists
            visible: !page.screen.showsGear && !page.screen.showsSkills
            y: Theme.phone ? members.y + members.height : parent.height - height
            width: parent.width
            screen: page.screen.hero
        }
        Hint { under: friends; text: page.screen.friends.hint }
    }
}
