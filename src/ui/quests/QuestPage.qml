import QtQuick
import Quellmar

// Above the squads, each with its possible actions. Below the board, or the members of the open squad.
Item {
    id: page

    required property var screen
    readonly property int nameWidth: Theme.phone ? 250 : 170
    readonly property int gauge: Theme.phone ? 122 : 58
    readonly property int lineHeight: Theme.phone ? Theme.rowHeight : 28
    readonly property int sendWidth: 100

    // Of the board's columns: on the way, reward, time.
    function cellWidth(column) {
        return (width - nameWidth - 50 - (Theme.phone ? 0 : sendWidth + 8)) * [0.27, 0.62, 0.11][column]
    }

    objectName: "quests"

    Heading {
        id: heading
        icon: "party"
        text: Say.name("OtherKind.Squad")
        Item {
            width: heading.width - page.nameWidth
            height: parent.height
            Row {
                Repeater {
                    model: [Say.name("OtherKind.StaminaSlider_quest"), Say.name("OtherKind.ProgressSlider_quest"), Say.name("OtherKind.CompleteSlider_quest")]
                    Caption { required property string modelData; width: page.gauge + 10; text: modelData }
                }
            }
            Caption {
                x: Theme.phone ? help.x - width - 8 : 3 * (page.gauge + 10) + 4
                text: Say.name("PopupKind.auto_recoverer")
            }
            HelpMark { id: help; anchors.right: parent.right; screen: page.screen; section: "quest_party" }
        }
    }
    component SquadAction: LineButton { visible: !Theme.phone }  // there the squad has commands instead
    LineList {
        id: squads
        y: heading.height + 2
        height: Math.min(contentHeight, Theme.phone ? 3 * Theme.rowHeight : 6 * 28)
        screen: page.screen.squads
        delegate: LineRow {
            id: squad

            objectName: "squad" + row.id
            implicitHeight: page.lineHeight
            running: row.out
            room: width - page.nameWidth
            selected: row.chosen || screen.selected === row.id
            controls: [rests, rest, edit, act]
            focusPolicy: Theme.phone ? focusPolicyInside : Qt.NoFocus

            Item {
                visible: squad.row.out
                x: page.nameWidth
                width: gauges.width
                height: parent.height
                Label {
                    objectName: "questOfSquad" + squad.row.id
                    width: timeLeft.x - 6
                    height: gauges.y
                    text: squad.row.quest
                    font.pixelSize: Theme.noteSize
                }
                Figure {
                    id: timeLeft
                    anchors.right: parent.right
                    height: gauges.y
                    text: squad.row.timeLeft
                    font.pixelSize: Theme.noteSize
                }
                Row {
                    id: gauges
                    y: parent.height - (Theme.phone ? 12 : 8)
                    spacing: 10
                    Repeater {
                        model: 3
                        Gauge {
                            required property int index
                            width: page.gauge
                            height: 4
                            value: squad.row.gauges[index]
                            track: Theme.streamTrack
                        }
                    }
                }
            }
            Row {
                anchors { right: parent.right; rightMargin: 4 }
                height: parent.height
                spacing: 6
                LineToggle {
                    id: rests
                    line: squad
                    objectName: "rests" + squad.row.id
                    checked: squad.row.rests
                    Accessible.name: `${squad.text}: ${Say.name("PopupKind.auto_recoverer")}`
                    part: page.screen.squads.ids.Rests
                }
                SquadAction {
                    id: rest
                    line: squad
                    objectName: "rest" + squad.row.id
                    text: Say.name("OtherKind.Recover_quest")
                    blocked: !squad.row.out
                    part: page.screen.squads.ids.Rest
                }
                SquadAction {
                    id: edit
                    line: squad
                    objectName: "edit" + squad.row.id
                    text: Say.name("OtherKind.Edit_quest")
                    part: page.screen.squads.ids.Edit
                }
                SquadAction {
                    id: act
                    line: squad
                    objectName: "act" + squad.row.id
                    width: 134
                    text: squad.row.action
                    committing: squad.row.done
                    blocked: !squad.row.canAct
                    part: page.screen.squads.ids.Act
                }
            }
        }
    }

    component HeadButton: Button {
        anchors.verticalCenter: parent.verticalCenter
        height: Theme.toolHeight
    }

    Item {
        id: lower
        y: squads.y + squads.height + (Theme.phone ? 4 : 14)
        width: parent.width
        height: parent.height - y

        Heading {
            id: head
            implicitHeight: Theme.toolHeading
            icon: page.screen.open ? "party" : "file"
            text: page.screen.open ? page.screen.openName : Say.name("ElementKind.quest_party")
            count: page.screen.open ? "" : page.screen.openQuests
            Row {
                height: head.height - 8
                spacing: 8
                OptionList {
                    width: !Theme.phone ? 200 : page.screen.open || page.screen.hasEffects ? 170 : 240
                    anchors.verticalCenter: parent.verticalCenter
                    screen: page.screen.open ? page.screen.memberOptions : page.screen.boardOptions
                }
                HeadButton {
                    objectName: "questEffects"
                    visible: !page.screen.open && page.screen.hasEffects
                    text: Say.name("OtherKind.Effect_Summary_Label")
                    screen: page.screen
                    part: page.screen.ids.Effects
                }
                HeadButton {
                    objectName: "refreshQuests"
                    visible: !page.screen.open
                    width: Theme.phone ? 256 : 222  // also while it counts down
                    text: Say.name("SentenceKind.RefreshQuest_Label") + (page.screen.untilRefresh ? ` (${page.screen.untilRefresh})` : "")
                    blocked: page.screen.untilRefresh
                    screen: page.screen
                    part: page.screen.ids.NewQuests
                }
                component SquadButton: HeadButton { visible: page.screen.open }
                SquadButton { objectName: "renameSquad"; text: Say.name("OtherKind.Edit_Name"); onClicked: page.screen.rename() }
                SquadButton { objectName: "addAllSquad"; text: Say.name("OtherKind.Add_all"); blocked: page.screen.openIsOut; onClicked: page.screen.addAll() }
                SquadButton { objectName: "resetSquad"; text: Say.name("OtherKind.Reset"); onClicked: page.screen.reset() }
                SquadButton { objectName: "closeSquad"; text: Say.name("OtherKind.Close"); onClicked: page.screen.close() }
            }
        }
        Caption { visible: captions.visible; x: 2; y: captions.y; height: 20; text: Say.word("questTimeKey") }
        Row {
            id: captions
            visible: !page.screen.open
            x: page.nameWidth + 50
            y: head.height
            Repeater {
                model: [Say.name("OtherKind.ProgressEffect_quest_label"), Say.name("OtherKind.reward_label"), Say.word("time")]
                Caption {
                    required property int index
                    required property string modelData
                    width: page.cellWidth(index)
                    height: 20
                    text: modelData
                }
            }
        }
        Label {
            id: hint
            objectName: "questHint"
            x: 2
            y: quests.y + quests.height + 2
            width: parent.width - x
            height: 24
            text: page.screen.hint
            font.pixelSize: Theme.smallSize
            color: Theme.ember
        }
        LineList {
            id: quests
            visible: !page.screen.open
            y: captions.y + captions.height
            height: Math.min(count * page.lineHeight, parent.height - y - hint.height - 2)
            screen: page.screen.quests
            delegate: LineRow {
                id: quest

                objectName: "quest" + row.id
                implicitHeight: page.lineHeight
                running: row.taken
                blocked: row.empty
                room: width - page.nameWidth - 44
                controls: [send]

                Row {
                    x: page.nameWidth + 50
                    height: parent.height
                    Repeater {
                        model: quest.row.cells
                        Aside {
                            required property int index
                            required property string modelData
                            width: page.cellWidth(index)
                            height: quest.height
                            rightPadding: 8
                            text: modelData
                            fontSizeMode: Text.HorizontalFit
                            minimumPixelSize: 9
                        }
                    }
                }
                LineButton {
                    id: send
                    line: quest
                    objectName: "send" + quest.row.id
                    visible: !Theme.phone
                    anchors.right: parent.right
                    width: page.sendWidth
                    text: Say.word("sendThem")
                    blocked: !quest.row.canStart
                    onClicked: page.screen.quests.tap(quest.row.id)
                }
            }
        }
        LineList {
            id: members
            visible: page.screen.open
            y: head.height + 2
            screen: page.screen.members
            delegate: LineRow {
                id: member

                objectName: "ally" + row.id
                blocked: !row.member && !row.canChange
                room: width - page.nameWidth
                controls: [change]

                Tick {
                    visible: member.row.member
                    x: 3
                    anchors.verticalCenter: parent.verticalCenter
                }
                Row {
                    x: page.nameWidth
                    height: parent.height
                    Repeater {
                        model: member.row.cells
                        Aside {
                            required property int index
                            required property string modelData
                            width: Theme.phone ? 180 : 140
                            height: member.height
                            text: `${index ? Say.name("OtherKind.StaminaSlider_quest") : Say.name("OtherKind.Level")} ${modelData}`
                        }
                    }
                }
                LineTool {
                    id: change
                    line: member
                    objectName: "change" + member.row.id
                    anchors.right: parent.right
                    icon.name: member.row.member ? "close" : "plus"
                    can: member.row.canChange
                    text: `${member.text}: ${member.row.member ? Say.name("OtherKind.Remove_quest") : Say.name("OtherKind.Add_quest")}`
                    onClicked: page.screen.members.tap(member.row.id)
                }
            }
        }
    }
}
