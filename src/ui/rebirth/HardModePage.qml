import QtQuick
import Quellmar

// Left: one hard mode at a time, and the button that reserves it. Right: the modes of this life and the next,
// and what a pride level does.
Item {
    id: page

    required property var screen
    readonly property real side: Theme.phone ? 300 : 250

    // A running or reserved mode, with the button that cancels it.
    component Chosen: Item {
        id: chosen

        property string label
        property string mode
        property bool canCancel: mode
        property alias buttonName: cancel.objectName
        signal cancelled

        width: parent.width
        height: Math.max(lines.height, cancel.height)
        Column {
            id: lines
            width: cancel.visible ? cancel.x - 6 : parent.width
            Label { text: chosen.label; font.pixelSize: Theme.noteSize; color: Theme.faded }
            Label {
                width: parent.width
                text: chosen.mode || Say.word("noHardMode")
                font.pixelSize: Theme.smallSize
                font.bold: chosen.mode !== ""
                wrapMode: Text.Wrap
                elide: Text.ElideNone
            }
        }
        Button {
            id: cancel
            visible: chosen.canCancel
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: Say.name("OtherKind.Cancel")
            onClicked: chosen.cancelled()
        }
    }

    Flow {
        id: tabs
        x: -2
        y: -6
        width: parent.width
        Repeater {
            model: page.screen.rows
            AreaTab {
                required row
                objectName: "modeTab" + row.id
                among: page.screen.rows.count
                onClicked: page.screen.openTab(row.id)
            }
        }
    }
    Prose { visible: !page.screen.title; width: mode.width; text: Say.word("noHardModeYet"); color: Theme.faded }
    Item {
        id: mode
        visible: page.screen.title
        y: tabs.height
        width: page.width - page.side - 2 * Theme.columnGap
        height: page.height - y

        Heading {
            id: head
            text: page.screen.title
            HelpMark { screen: page.screen; section: "pride" }
        }
        ScrollArea {
            id: explanation
            y: head.height + 6
            width: parent.width + 10
            height: reserve.y - y - 8
            Prose { objectName: "modeExplanation"; width: mode.width; text: page.screen.explanation }
        }
        Button {
            id: reserve
            objectName: "reserve"
            anchors { bottom: parent.bottom; bottomMargin: 4 }
            width: Math.max(140, implicitWidth)
            text: page.screen.reserveText
            blocked: !page.screen.canReserve
            committing: !blocked
            screen: page.screen
            part: page.screen.ids.Reserve
            Keys.onUpPressed: explanation.scroll(-40)
            Keys.onDownPressed: explanation.scroll(40)
        }
        Row {
            anchors { right: parent.right; verticalCenter: reserve.verticalCenter }
            spacing: 8
            Button {
                objectName: "previousMode"
                text: Say.word("previousMode")
                blocked: !page.screen.hasPrevious
                onClicked: page.screen.previousPage()
            }
            Figure {
                    width: 54  // its numbers move nothing
                    height: reserve.height
                    horizontalAlignment: Text.AlignHCenter
                    text: page.screen.place
                }
            Button {
                objectName: "nextMode"
                text: Say.word("nextMode")
                blocked: !page.screen.hasNext
                onClicked: page.screen.nextPage()
            }
        }
    }
    Rule { standing: true; x: mode.width + Theme.columnGap; y: mode.y; height: mode.height }
    ScrollArea {
        x: page.width - page.side
        y: mode.y
        width: page.side + 10
        height: mode.height

        Column {
            width: page.side
            spacing: 6
            Chosen {
                label: Say.name("OtherKind.selectedHardModeColon")
                mode: page.screen.running
                buttonName: "cancelRunning"
                onCancelled: page.screen.cancelSelect()
            }
            Chosen {
                label: Say.name("OtherKind.reservedHardmodeColon")
                mode: page.screen.next
                canCancel: page.screen.next && !page.screen.running
                buttonName: "cancelReserved"
                onCancelled: page.screen.cancelReserve()
            }
            Flow {
                width: parent.width
                spacing: 6
                Button {
                    objectName: "toReincarnation"
                    visible: page.screen.knowsReincarnation
                    text: Say.name("OtherKind.ToReincarnation")
                    onClicked: page.screen.openReincarnation()
                }
                LabeledValue {
                    objectName: "rewardSummary"
                    height: Theme.buttonHeight
                    screen: page.screen
                    part: page.screen.ids.RewardSummary
                    text: Say.word("rewardsEarned")
                    Icon { size: 14; name: "awards"; color: Theme.faded; anchors.verticalCenter: parent.verticalCenter }
                }
            }
            Rule { width: parent.width }
            Item {
                width: parent.width
                height: lower.height
                LabeledValue {
                    objectName: "prideLevel"
                    width: lower.x - 4
                    height: parent.height
                    screen: page.screen
                    part: page.screen.ids.PrideLevel
                    text: Say.name("OtherKind.PrideLevelEffect_label")
                    value: page.screen.level
                }
                Button {
                    id: lower
                    objectName: "lowerPride"
                    x: raise.x - width - 4
                    width: height
                    icon.name: "minus"
                    Accessible.name: `${Say.name("OtherKind.PrideLevelEffect_label")} -1`
                    blocked: page.screen.level === 1
                    autoRepeat: true
                    onClicked: page.screen.changeLevel(page.screen.level - 1)
                }
                Button {
                    id: raise
                    objectName: "raisePride"
                    x: parent.width - width
                    width: height
                    icon.name: "plus"
                    Accessible.name: `${Say.name("OtherKind.PrideLevelEffect_label")} +1`
                    blocked: page.screen.level === page.screen.highestLevel
                    autoRepeat: true
                    onClicked: page.screen.changeLevel(page.screen.level + 1)
                }
            }
            Prose {
                width: parent.width
                text: page.screen.levelEffects
                font.family: Theme.textFont
                font.pixelSize: Theme.noteSize
            }
        }
    }
}
