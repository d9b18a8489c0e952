import QtQuick
import Quellmar

// Left: the sin to come and the button. Right: the scenario of the next life, and that of this one.
Item {
    id: page

    required property var screen
    readonly property real half: (width - 2 * Theme.columnGap) / 2

    Item {
        width: page.half
        height: page.height

        Heading {
            id: head
            icon: "life"
            text: Say.name("OtherKind.Reincarnation")
            HelpMark { screen: page.screen; section: "reincarnation" }
        }
        ScrollArea {
            id: prospect
            y: head.height + 6
            width: parent.width + 10
            height: outcome.y - y - 8
            Column {
                width: parent.width - 10
                spacing: 8
                Prose { width: parent.width; text: Say.name("OtherKind.Reincarnation_Description"); color: Theme.faded }
                Headline {
                    objectName: "sinToCome"
                    width: parent.width
                    text: page.screen.sin
                    fontSizeMode: Text.HorizontalFit
                }
                Aside {
                    width: parent.width
                    text: page.screen.inStore
                }
                ProseLines { width: parent.width; lines: page.screen.factors }
            }
        }
        Column {
            id: outcome
            anchors { bottom: parent.bottom; bottomMargin: 4 }
            width: parent.width
            spacing: 8
            Rule { width: parent.width }
            Prose {
                width: parent.width
                text: page.screen.obstacle || page.screen.nextLife
                color: page.screen.obstacle ? Theme.ember : Theme.generalBlack
            }
            Row {
                spacing: 8
                Button {
                    id: reincarnate
                    objectName: "reincarnate"
                    width: Math.max(140, implicitWidth)
                    height: Theme.phone ? 42 : 32
                    font.pixelSize: Theme.textSize
                    text: Say.word("reincarnate")
                    blocked: page.screen.obstacle !== ""
                    committing: !blocked && page.screen.pays
                    screen: page.screen
                    Keys.onUpPressed: prospect.scroll(-40)
                    Keys.onDownPressed: prospect.scroll(40)
                }
                Button {
                    objectName: "toHardModes"
                    visible: page.screen.knowsHardModes
                    height: reincarnate.height
                    text: Say.name("OtherKind.ToPride")
                    onClicked: page.screen.openHardModes()
                }
            }
        }
    }
    Rule { standing: true; x: page.half + Theme.columnGap; height: parent.height }
    Item {
        x: page.width - width
        width: page.half
        height: page.height

        Heading {
            icon: "story"
            text: Say.word("nextScenario")
            HelpMark { screen: page.screen; section: "varnel" }
        }
        RowView {
            id: list
            y: head.height + 2
            width: parent.width + 10
            height: thisLife.y - y - 8
            model: page.screen.scenarios.rows
            delegate: ListRow {
                id: choice

                required property var row
                required property int index

                objectName: "nextScenario" + row.id
                width: page.half
                text: row.name
                label.font.bold: row.chosen
                striped: index % 2 === 0
                blocked: row.blocked
                locked: row.blocked
                cleared: row.cleared
                focusPolicy: list.focusPolicy(index)
                Accessible.role: Accessible.RadioButton
                checkable: true
                checked: row.chosen
                screen: page.screen.scenarios
                rowId: row.id

                Box {
                    visible: !choice.row.blocked
                    x: 4
                    width: Theme.phone ? 14 : 12
                    height: width
                    radius: width / 2
                    border: Theme.blackGray
                    anchors.verticalCenter: parent.verticalCenter
                    Box {
                        visible: choice.row.chosen
                        anchors { fill: parent; margins: 2.5 }
                        radius: width / 2
                        color: Theme.chosen
                    }
                }
            }
        }
        Item {
            id: thisLife
            anchors { bottom: parent.bottom; bottomMargin: 4 }
            width: parent.width
            height: 8 + Math.max(current.height, giveUp.height)
            Rule { width: parent.width }
            Prose {
                id: current
                width: giveUp.visible ? giveUp.x - 8 : parent.width
                anchors.verticalCenter: giveUp.verticalCenter
                text: page.screen.thisLife
            }
            Button {
                id: giveUp
                objectName: "giveUp"
                visible: page.screen.canGiveUp
                x: parent.width - width
                y: (parent.height + 8 - height) / 2
                height: reincarnate.height
                text: Say.word("giveUpScenario")
                onClicked: page.screen.giveUp()
            }
        }
    }
}
