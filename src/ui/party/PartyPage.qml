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

        Row {
            id: modes
            height: Theme.areaHeight
            Repeater {
                model: page.screen.modes
                AreaTab {
                    required property var row
                    objectName: "mode" + row.id
                    text: row.name
                    current: row.current
                    screen: page.screen
                    rowId: row.id
                    part: page.screen.ids.Mode
                }
            }
        }
        Row {
            anchors.right: parent.right
            height: modes.height
            spacing: 8
            OptionList { width: 230; screen: page.screen.options }
            Button {
                objectName: "effects"
                anchors.verticalCenter: parent.verticalCenter
                height: Theme.toolHeight
                text: Say.name("OtherKind.Effect_Summary_Label")
                screen: page.screen
                part: page.screen.ids.Effects
            }
        }

        Item {
            id: templates

            // Hidden as long as there is only the hero.
            readonly property bool hasSets: page.screen.templates.rows.count > 0 && !page.screen.friends.hint

            y: modes.height + (Theme.phone ? 2 : 6)
            width: parent.width
            height: hasSets || page.screen.title ? Theme.buttonHeight : 0
            Row {
                id: called
                visible: page.screen.title
                spacing: 8
                Label {
                    visible: !Theme.phone
                    height: templates.height
                    leftPadding: 10
                    text: Say.name("OtherKind.Title")
                    color: Theme.faded
                }
                Button {
                    objectName: "titles"
                    width: Math.min(implicitWidth, keptName.x - x - 8)
                    icon.name: "awards"
                    text: page.screen.title
                    Accessible.name: `${Say.name("OtherKind.Change_Title")}: ${text}`
                    screen: page.screen
                    part: page.screen.ids.ChangeTitle
                }
            }
            Label {
                id: keptName
                visible: templates.hasSets
                x: templateList.x - width - 8
                height: parent.height
                text: page.screen.templates.title
                font.pixelSize: Theme.smallSize
                color: Theme.faded
            }
            TemplateList {
                id: templateList
                visible: templates.hasSets
                x: parent.width - width
                width: columns * (Theme.phone ? 45 : 36) - spacing
                columns: Math.max(1, screen.rows.count)
                screen: page.screen.templates
            }
        }
        Wardrobe {
            visible: page.screen.showsGear
            y: templates.y + templates.height + 4
            width: parent.width
            height: parent.height - y
            screen: page.screen.wardrobe
        }
        Heading {
            id: heading

            // In the phone layout the rows of both lists pass under it.
            readonly property bool overAllies: Theme.phone && friends.contentY - friends.originY > below.y + 10

            visible: !page.screen.showsGear
            y: templates.y + templates.height + 4
            width: parent.width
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
                        Icon {
                            x: 3
                            size: Theme.phone ? 18 : 14
                            name: "grip"
                            color: Theme.faded
                            anchors.verticalCenter: parent.verticalCenter
                        }
                        Grip {
                            id: grip
                            objectName: "grip" + place.row.id
                            width: Theme.phone ? 38 : Theme.gutter
                            height: parent.height
                            index: place.index
                            onMoved: step => page.screen.members.move(place.row.id, step)
                        }
                    }
                }
            }

            Heading {
                id: below

                readonly property int gap: Theme.phone ? 4 : 10
                y: members.y + members.height + gap + (Theme.phone ? hero.room : 0)
                width: parent.width
                implicitHeight: Theme.toolHeading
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
                        checkable: false
                        screen: page.screen
                        part: page.screen.ids.EditFriends
                    }
                    ListFilter {
                        visible: page.screen.friends.many  // a short list needs none
                        name: "friends"
                        choices: page.screen.friends.words
                        chosen: page.screen.friends.word
                        choiceWidth: Theme.phone ? 210 : 204
                        placeholderText: Say.name("OtherKind.InputNameOrEffects")
                        onChoose: index => page.screen.friends.chooseWord(index)
                        onSearch: letters => page.screen.friends.search(letters)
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
                        onClicked: page.screen.friends.list(other.row.id, checked)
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
