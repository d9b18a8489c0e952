import QtQuick
import Quellmar

// Left: the plans. Right: the lines of the open one.
Item {
    id: page

    required property var screen
    readonly property real side: 250

    Heading {
        id: heading
        width: page.side
        implicitHeight: Theme.toolHeading
        icon: "routine"
        text: Say.word("habitPlans")
        Item {
            width: mark.width
            height: Theme.toolHeight
            HelpMark { id: mark; screen: page.screen; section: "sloth_routine" }
        }
    }
    ScrollArea {
        y: heading.height + 2
        width: page.side + 10
        height: parent.height - y

        Column {
            id: plans
            width: page.side
            Repeater {
                model: page.screen.plans
                Pressable {
                    id: plan

                    required property var row
                    required property int index

                    objectName: "plan" + row.id
                    width: plans.width
                    height: Theme.phone ? 40 : 30
                    text: row.name
                    screen: page.screen
                    rowId: row.id
                    pointed: hovered || visualFocus || knob.visualFocus
                    onClicked: if (Theme.phone) page.screen.open(row.id)  // and it has commands

                    Ground {
                        color: plan.row.isOn ? Theme.streamTint : plan.index % 2 ? Theme.generalWhite : Theme.stripe
                    }
                    Label {
                        x: Theme.gutter + 2
                        width: knob.x - x - 6
                        height: parent.height
                        text: plan.text
                    }
                    Toggle {
                        id: knob
                        objectName: plan.objectName + "?"
                        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
                        checked: plan.row.isOn
                        Accessible.name: plan.text
                        onClicked: page.screen.use(plan.row.id)
                    }
                    RowFrame { selected: plan.row.open; focused: plan.visualFocus; hovered: plan.hovered }
                }
            }
        }
        ProseLines {
            id: counts
            y: plans.y + plans.height + (Theme.phone ? 8 : 14)
            width: page.side
            lines: page.screen.counts
        }
        Column {
            y: counts.y + counts.height + (Theme.phone ? 6 : 12)
            spacing: Theme.phone ? 4 : 8
            component Assign: Button {
                required part
                width: page.side
                blocked: !page.screen.isFollowed
                screen: page.screen
            }
            Assign { objectName: "byHand"; part: page.screen.ids.ByHand; text: Say.name("OtherKind.Assign_manually") }
            Assign { objectName: "byThemselves"; part: page.screen.ids.ByThemselves; text: Say.name("OtherKind.Assign_automatically") }
        }
    }

    Item {
        id: open

        x: page.side + 2 * Theme.columnGap
        width: page.width - x
        height: page.height

        Heading {
            id: title
            implicitHeight: Theme.toolHeading
            icon: "queue"
            text: page.screen.title
            Row {
                spacing: 6
                Button {
                    objectName: "renamePlan"
                    height: Theme.toolHeight
                    text: Say.name("SelectionWordKind.nameEdit_slot")
                    onClicked: page.screen.rename()
                }
                Button {
                    objectName: "clearPlan"
                    height: Theme.toolHeight
                    text: Say.name("SelectionWordKind.reset_shortcut")
                    blocked: lines.count === 0
                    onClicked: page.screen.clear()
                }
            }
        }
        LineList {
            id: lines

            property int before: 0

            y: title.height + 2
            height: Math.min(contentHeight, parent.height - y - add.height - 8)
            screen: page.screen
            model: screen.lines
            onCountChanged: {
                if (count > before) Qt.callLater(positionViewAtEnd)  // the new line has no place yet
                before = count
            }
            delegate: HabitPlanLine {
                required property var row
                width: open.width
                objectName: "line" + index
                screen: page.screen
                line: row
                last: index === lines.count - 1
            }
        }
        Button {
            id: add
            objectName: "addLine"
            y: lines.y + lines.height + 8
            icon.name: "plus"
            text: Say.name("OtherKind.Add")
            onClicked: page.screen.add()
        }
    }
}
