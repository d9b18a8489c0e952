import QtQuick
import Quellmar

// Above who goes along, below everybody who could, both under the same captions.
Item {
    id: page

    required property var screen
    readonly property int firstCell: Theme.phone ? 226 : 204
    readonly property var numberCells: Theme.phone ? [88, 74, 74, 74, 74, 96] : [76, 62, 62, 62, 62, 84]
    readonly property int skillCell: Theme.phone ? 232 : 200
    readonly property var words: screen.words

    objectName: "party"

    SkillChoice { visible: screen.open; anchors.fill: parent; screen: page.screen.skills }

    component Tool: IconButton {
        property var line
        readonly property bool pointed: hovered || visualFocus
        visible: !Theme.phone  // there, what is tapped has its commands
        focusPolicy: line.focusPolicyInside
        width: 22
        height: line.height
        iconSize: 11
    }

    Item {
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
                    onClicked: page.screen.chooseMode(row.id)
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
                height: Theme.phone ? 38 : 26
                text: page.words[2]
                onClicked: page.screen.showEffects()
                onHoveredChanged: page.screen.point(0, hovered)
                onVisualFocusChanged: page.screen.point(0, visualFocus)
            }
        }

        Item {
            id: called
            visible: page.screen.title
            y: modes.height
            width: parent.width
            height: visible ? (Theme.phone ? 44 : 32) : 0
            Label {
                x: Theme.gutter
                width: page.firstCell - x - 8
                height: parent.height
                text: page.words[8]
                color: Theme.faded
            }
            Button {
                objectName: "titles"
                x: page.firstCell
                anchors.verticalCenter: parent.verticalCenter
                height: Theme.phone ? 38 : 26
                text: page.screen.title
                Accessible.name: `${page.words[9]}: ${text}`
                onClicked: page.screen.openTitles()
                onPointedChanged: page.screen.point(1, pointed)
            }
        }
        Item {
            id: kept
            visible: keptSets.height > 0 && !page.screen.friends.hint  // who is alone has no choice to keep
            y: called.y + called.height + (Theme.phone ? 2 : 6)
            width: parent.width
            height: visible ? keptSets.height : 0
            Label {
                x: Theme.gutter
                width: page.firstCell - x - 8
                height: parent.height
                text: page.screen.kept.title
                color: Theme.faded
            }
            KeptSets {
                id: keptSets
                x: page.firstCell
                width: columns * (Theme.phone ? 46 : 36) - spacing
                columns: 9
                screen: page.screen.kept
            }
        }
        Wardrobe {
            visible: page.screen.showsGear
            y: kept.y + kept.height + 4
            width: parent.width
            height: parent.height - y
            screen: page.screen.wardrobe
        }
        Heading {
            id: heading
            visible: !page.screen.showsGear
            y: kept.y + kept.height + 4
            width: parent.width
            icon: "party"
            text: page.words[0]
            count: page.screen.members.note
            // The captions of both lists
            Item {
                width: heading.width - page.firstCell
                height: parent.height
                Row {
                    height: parent.height
                    Repeater {
                        model: page.screen.captions
                        Label {
                            required property int index
                            required property string modelData
                            width: page.screen.showsSkills ? page.skillCell : page.numberCells[index]
                            height: 24
                            leftPadding: page.screen.showsSkills ? 8 : 0
                            horizontalAlignment: page.screen.showsSkills ? Text.AlignLeft : Text.AlignRight
                            text: modelData
                            font.pixelSize: Theme.noteSize
                            color: Theme.faded
                        }
                    }
                }
                HelpMark { visible: !Theme.phone; anchors.right: parent.right; screen: page.screen; section: "main_party" }
            }
        }
        LineList {
            id: members
            visible: !page.screen.showsGear
            y: heading.y + heading.height + 2
            width: parent.width + 10
            height: Math.min(contentHeight, (Theme.phone ? 5 : 8) * Theme.rowHeight)
            model: page.screen.members.rows
            delegate: FocusScope {  // so that whoever moves takes the focus along
                id: place

                required property var row
                required property int index

                function take(control) { member.take(control) }

                width: page.width
                height: member.height
                PartyRow {
                    id: member
                    objectName: "member" + place.row.id
                    width: parent.width
                    row: place.row
                    columns: page
                    controls: [skill, up, down, home]
                    focusPolicyInside: place.activeFocus ? Qt.StrongFocus : members.focusPolicy(place.index)
                    selected: grip.held || page.screen.members.selected === place.row.id
                    onClicked: if (Theme.phone) page.screen.members.tap(place.row.id)
                    onLooked: (part, isLookedAt) => page.screen.members.point(place.row.id, isLookedAt && !grip.held)
                    onSkillWanted: page.screen.members.chooseSkill(place.row.id)
                    Keys.onUpPressed: members.go(place.index - 1, at)
                    Keys.onDownPressed: members.go(place.index + 1, at)
                    tools: [
                        Tool {
                            id: up
                            line: member
                            objectName: "up" + place.row.id
                            icon.name: "up"
                            ink: place.row.canUp ? Theme.generalBlack : Theme.grayToBlack
                            text: `${member.text}: ${page.words[3]}`
                            onClicked: page.screen.members.move(place.row.id, -1)
                        },
                        Tool {
                            id: down
                            line: member
                            objectName: "down" + place.row.id
                            icon.name: "down"
                            ink: place.row.canDown ? Theme.generalBlack : Theme.grayToBlack
                            text: `${member.text}: ${page.words[4]}`
                            onClicked: page.screen.members.move(place.row.id, +1)
                        },
                        Tool {
                            id: home
                            line: member
                            objectName: "home" + place.row.id
                            icon.name: "close"
                            ink: place.row.canChange ? Theme.generalBlack : Theme.grayToBlack
                            text: `${member.text}: ${page.words[5]}`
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
            visible: !page.screen.showsGear
            y: members.y + members.height + (Theme.phone ? 4 : 10)
            width: parent.width
            implicitHeight: Theme.phone ? 48 : 34
            icon: "party"
            text: page.words[1]
            Row {
                visible: page.screen.friends.many  // a short list needs none of it
                height: below.height - 8
                spacing: 8
                Toggle {
                    objectName: "editFriends"
                    anchors.verticalCenter: parent.verticalCenter
                    text: page.screen.friends.editText
                    checked: page.screen.friends.editing
                    onClicked: page.screen.friends.editing = checked
                }
                Dropdown {
                    objectName: "friendsWord"
                    width: Theme.phone ? 210 : 204
                    height: Theme.phone ? 38 : 24
                    font.pixelSize: Theme.smallSize
                    model: page.screen.friends.words
                    currentIndex: page.screen.friends.word
                    onActivated: index => page.screen.friends.chooseWord(index)
                }
                TextField {
                    objectName: "friendsSearch"
                    width: Theme.phone ? 150 : 130
                    height: Theme.phone ? 38 : 24
                    font.pixelSize: Theme.smallSize
                    placeholderText: page.words[7]
                    onTextChanged: page.screen.friends.search(text)
                }
            }
        }
        LineList {
            id: friends
            visible: !page.screen.showsGear
            y: below.y + below.height + 2
            width: parent.width + 10
            height: parent.height - y
            model: page.screen.friends.rows
            delegate: PartyRow {
                id: other

                required property int index

                objectName: "friend" + row.id
                width: page.width
                columns: page
                controls: [skill, listed, join]
                focusPolicyInside: friends.focusPolicy(index)
                selected: page.screen.friends.selected === row.id
                onClicked: if (Theme.phone) page.screen.friends.tap(row.id)
                onRightClicked: page.screen.friends.pin(row.id)
                onPressAndHold: if (Theme.phone) page.screen.friends.pin(row.id)
                onLooked: (part, isLookedAt) => page.screen.friends.point(row.id, isLookedAt)
                onSkillWanted: page.screen.friends.chooseSkill(row.id)
                Keys.onUpPressed: friends.go(index - 1, at)
                Keys.onDownPressed: friends.go(index + 1, at)
                Icon {
                    visible: other.row.pinned
                    x: 4
                    size: 12
                    name: "pin"
                    color: Theme.faded
                    anchors.verticalCenter: parent.verticalCenter
                }
                tools: [
                    Toggle {
                        id: listed
                        readonly property bool pointed: hovered || visualFocus
                        objectName: "list" + other.row.id
                        visible: page.screen.friends.editing
                        focusPolicy: other.focusPolicyInside
                        anchors.verticalCenter: parent.verticalCenter
                        checked: other.row.listed
                        Accessible.name: other.text
                        onClicked: page.screen.friends.list(other.row.id, checked)
                    },
                    Tool {
                        id: join
                        line: other
                        objectName: "join" + other.row.id
                        icon.name: other.row.member ? "check" : "plus"
                        ink: other.row.canChange ? Theme.generalBlack : Theme.grayToBlack
                        text: `${other.text}: ${page.words[6]}`
                        onClicked: page.screen.friends.takeAlong(other.row.id)
                    }
                ]
            }
        }
        Label {
            visible: page.screen.friends.hint && !page.screen.showsGear
            x: 4
            y: friends.y + friends.contentHeight + 8
            width: parent.width - 2 * x
            text: page.screen.friends.hint
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            font.family: Theme.voiceFont
            font.pixelSize: Theme.voiceSize
            color: Theme.faded
        }
    }
}
