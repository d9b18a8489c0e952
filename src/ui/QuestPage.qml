import QtQuick
import Quellmar

// Above the squads, each with what it can do now. Below the board, or who is in the open squad.
Item {
    id: page

    required property var screen
    readonly property var words: screen.words
    readonly property int nameWidth: Theme.phone ? 250 : 170
    readonly property int gauge: Theme.phone ? 140 : 58
    readonly property int rowFocus: Theme.phone ? Qt.TabFocus : Qt.NoFocus  // there, rows have no buttons

    objectName: "quests"

    component Caption: Label {
        height: 24
        font.pixelSize: Theme.noteSize
        color: Theme.faded
    }
    component Tool: Button {
        property var line
        height: line.height - 4
        y: 2
        focusPolicy: line.focusPolicyInside
        Accessible.name: `${line.text}: ${text}`
    }

    Heading {
        id: heading
        width: parent.width
        icon: "party"
        text: page.words[0]
        Item {
            width: heading.width - page.nameWidth
            height: parent.height
            Row {
                Repeater {
                    model: 3
                    Caption { required property int index; width: page.gauge + 10; text: page.words[2 + index] }
                }
            }
            HelpMark { anchors.right: parent.right; screen: page.screen; section: "quest_party" }
        }
    }
    LineList {
        id: squads
        y: heading.height + 2
        width: parent.width + 10
        height: Math.min(contentHeight, Theme.phone ? 3 * Theme.rowHeight : 6 * 28)
        model: page.screen.squads.rows
        delegate: LineRow {
            id: squad

            required property var row
            required property int index
            readonly property int thing: row.id * page.screen.squads.parts

            objectName: "squad" + row.id
            width: page.width
            implicitHeight: Theme.phone ? Theme.rowHeight : 28
            text: row.name
            focusPolicy: page.rowFocus
            striped: row.striped
            running: row.out
            room: width - page.nameWidth
            selected: row.chosen || page.screen.squads.selected === thing
            controls: [rests, rest, edit, act]
            focusPolicyInside: squads.focusPolicy(index)
            onClicked: if (Theme.phone) page.screen.squads.tap(thing)
            onLooked: (part, isLookedAt) => page.screen.squads.point(thing + part, isLookedAt)
            Keys.onUpPressed: squads.go(index - 1, at)
            Keys.onDownPressed: squads.go(index + 1, at)

            Row {
                visible: squad.row.out
                x: page.nameWidth
                height: parent.height
                spacing: 10
                Repeater {
                    model: 3
                    Gauge {
                        required property int index
                        width: page.gauge
                        height: 4
                        value: squad.row.gauges[index]
                        color: Theme.stream
                        track: Theme.streamTrack
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
            Row {
                visible: !Theme.phone  // there, what is tapped has its commands
                anchors.right: parent.right
                height: parent.height
                spacing: 6
                Toggle {
                    id: rests
                    readonly property bool pointed: hovered || visualFocus
                    objectName: "rests" + squad.row.id
                    anchors.verticalCenter: parent.verticalCenter
                    focusPolicy: squad.focusPolicyInside
                    checkable: false
                    checked: squad.row.rests
                    Accessible.name: `${squad.text}: ${page.words[7]}`
                    Accessible.checked: checked
                    onClicked: page.screen.squads.tap(squad.thing + 1)
                }
                Tool {
                    id: rest
                    line: squad
                    objectName: "rest" + squad.row.id
                    text: page.words[5]
                    blocked: !squad.row.out
                    onClicked: page.screen.squads.tap(squad.thing + 2)
                }
                Tool {
                    id: edit
                    line: squad
                    objectName: "edit" + squad.row.id
                    text: page.words[6]
                    onClicked: page.screen.squads.tap(squad.thing + 3)
                }
                Tool {
                    id: act
                    line: squad
                    objectName: "act" + squad.row.id
                    width: 134
                    text: squad.row.action
                    committing: squad.row.done
                    blocked: !squad.row.canAct
                    onClicked: page.screen.squads.tap(squad.thing + 4)
                }
            }
        }
    }

    component HeadButton: Button {
        anchors.verticalCenter: parent.verticalCenter
        height: Theme.phone ? 38 : 24
    }

    Item {
        id: lower
        y: squads.y + squads.height + (Theme.phone ? 4 : 14)
        width: parent.width
        height: parent.height - y

        Heading {
            id: head
            width: parent.width
            implicitHeight: Theme.phone ? 48 : 36
            icon: page.screen.open ? "party" : "file"
            text: !page.screen.open ? page.words[1] : Theme.phone ? "" : page.screen.openName
            Row {
                height: head.height - 8
                spacing: 8
                OptionList {
                    width: Theme.phone ? 240 : 200
                    anchors.verticalCenter: parent.verticalCenter
                    screen: page.screen.open ? page.screen.memberOptions : page.screen.boardOptions
                }
                HeadButton {
                    objectName: "questEffects"
                    visible: !page.screen.open && page.screen.hasEffects
                    text: page.words[10]
                    onClicked: page.screen.showEffects()
                    onPointedChanged: page.screen.point(1, pointed)
                }
                HeadButton {
                    objectName: "refreshQuests"
                    visible: !page.screen.open
                    text: page.words[9] + (page.screen.untilRefresh ? ` (${page.screen.untilRefresh})` : "")
                    blocked: page.screen.untilRefresh
                    onClicked: page.screen.refreshQuests()
                    onPointedChanged: page.screen.point(0, pointed)
                }
                Repeater {
                    model: page.screen.open ? ["rename", "addAll", "reset", "close"] : []
                    HeadButton {
                        required property int index
                        required property string modelData
                        objectName: modelData + "Squad"
                        text: page.words[11 + index]
                        onClicked: page.screen[modelData]()
                    }
                }
            }
        }
        LineList {
            id: quests
            visible: !page.screen.open
            y: head.height + 2
            width: parent.width + 10
            height: parent.height - y
            model: page.screen.quests.rows
            delegate: LineRow {
                id: quest

                required property var row
                required property int index
                readonly property real cells: width - page.nameWidth - 50 - (Theme.phone ? 0 : send.width + 8)

                objectName: "quest" + row.id
                width: page.width
                implicitHeight: Theme.phone ? Theme.rowHeight : 28
                text: row.name
                focusPolicy: page.rowFocus
                striped: row.striped
                running: row.taken
                blocked: row.empty
                room: width - page.nameWidth - 44
                selected: page.screen.quests.selected === row.id
                controls: [send]
                focusPolicyInside: quests.focusPolicy(index)
                onClicked: if (Theme.phone) page.screen.quests.tap(row.id)
                onLooked: (part, isLookedAt) => page.screen.quests.point(row.id, isLookedAt)
                Keys.onUpPressed: quests.go(index - 1, at)
                Keys.onDownPressed: quests.go(index + 1, at)

                Row {
                    x: page.nameWidth + 50
                    height: parent.height
                    Repeater {
                        model: quest.row.cells
                        Label {
                            required property int index
                            required property string modelData
                            width: quest.cells * [0.27, 0.62, 0.11][index]
                            height: quest.height
                            rightPadding: 8
                            text: modelData
                            font.pixelSize: Theme.smallSize
                            fontSizeMode: Text.HorizontalFit
                            minimumPixelSize: 9
                            color: Theme.faded
                        }
                    }
                }
                Tool {
                    id: send
                    line: quest
                    objectName: "send" + quest.row.id
                    visible: !Theme.phone
                    anchors.right: parent.right
                    width: 100
                    text: page.words[8]
                    blocked: !quest.row.canStart
                    onClicked: page.screen.quests.tap(quest.row.id)
                }
            }
        }
        LineList {
            id: members
            visible: page.screen.open
            y: head.height + 2
            width: parent.width + 10
            height: parent.height - y
            model: page.screen.members.rows
            delegate: LineRow {
                id: member

                required property var row
                required property int index

                objectName: "ally" + row.id
                width: page.width
                text: row.name
                focusPolicy: page.rowFocus
                striped: row.striped
                blocked: !row.member && !row.canChange
                room: width - page.nameWidth
                selected: page.screen.members.selected === row.id
                controls: [change]
                focusPolicyInside: members.focusPolicy(index)
                onClicked: if (Theme.phone) page.screen.members.tap(row.id)
                onLooked: (part, isLookedAt) => page.screen.members.point(row.id, isLookedAt)
                Keys.onUpPressed: members.go(index - 1, at)
                Keys.onDownPressed: members.go(index + 1, at)

                Icon {
                    visible: member.row.member
                    x: 3
                    size: 13
                    line: 2
                    name: "check"
                    color: Theme.stream
                    anchors.verticalCenter: parent.verticalCenter
                }
                Row {
                    x: page.nameWidth
                    height: parent.height
                    Repeater {
                        model: member.row.cells
                        Label {
                            required property int index
                            required property string modelData
                            width: Theme.phone ? 180 : 140
                            height: member.height
                            text: `${page.words[index ? 2 : 17]} ${modelData}`
                            font.pixelSize: Theme.smallSize
                            color: Theme.faded
                        }
                    }
                }
                IconButton {
                    id: change
                    objectName: "change" + member.row.id
                    visible: !Theme.phone
                    anchors.right: parent.right
                    focusPolicy: member.focusPolicyInside
                    width: 26
                    height: member.height
                    iconSize: 12
                    icon.name: member.row.member ? "close" : "plus"
                    ink: member.row.canChange ? Theme.generalBlack : Theme.grayToBlack
                    text: `${member.text}: ${page.words[member.row.member ? 16 : 15]}`
                    onClicked: page.screen.members.tap(member.row.id)
                }
            }
        }
    }
}
