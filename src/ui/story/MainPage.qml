import QtQuick
import Quellmar

// The tabs of the areas, and below them the lists of the current area.
Item {
    id: page

    required property var screen
    readonly property real below: places.y + places.height + (Theme.phone ? 2 : 6)

    Item {
        visible: !page.screen.fighting
        anchors.fill: parent

        Flow {
            id: places
            y: Theme.phone ? -6 : -3
            width: parent.width
            Repeater {
                model: page.screen.areas
                AreaTab {
                    required row
                    objectName: "area" + row.id
                    onClicked: page.screen.chooseArea(row.id)
                    among: page.screen.areas.count
                    onCurrentChanged: if (current) {
                        for (const column of [first, second, third]) column.contentY = 0
                    }
                }
            }
        }

        component ListColumn: ScrollArea {
            default property alias lists: stack.data
            y: page.below
            width: Theme.column + 10  // with the scroll bar
            height: page.height - y
            contentHeight: stack.height
            news: Math.max(0, ...Array.from(stack.children).map(list => list.lastNew ?? 0)) / Math.max(1, stack.height)
            Column {
                id: stack
                width: Theme.column
                spacing: 10
            }
        }
        component Things: ItemList {
            id: list
            width: Theme.column
            height: implicitHeight
            rows: screen.rows
            title: screen.title
            icon: screen.icon
            extra: Row {
                visible: !Theme.phone && list.rows === list.screen.rows
                height: parent.height
                Label {
                    height: parent.height
                    text: list.screen.hint
                    font.pixelSize: Theme.noteSize
                    color: Theme.faded
                }
                HelpMark { screen: page.screen; section: list.icon }
            }
        }
        ListColumn {
            id: first
            Item {
                readonly property real lastNew: steps.lastNew
                width: parent.width
                // What is below doesn't move with each step that comes or goes.
                height: Math.max(below.rows.count > 0 ? Theme.headingHeight + (Theme.phone ? 3 : 6) * Theme.rowHeight : 0,
                                 steps.implicitHeight)
                Things { id: steps; area: first; screen: page.screen.steps; lead: elsewhere.text ? elsewhere.height + 4 : 0 }
                Heading {
                    id: noSteps
                    visible: page.screen.elsewhere && !steps.visible
                    icon: steps.icon
                    text: steps.title
                }
                Voice {  // where "Next" stands otherwise
                    id: elsewhere
                    objectName: "elsewhere"
                    visible: text
                    x: 4
                    y: noSteps.height + 6
                    width: parent.width - 2 * x
                    text: page.screen.elsewhere
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                    color: Theme.faded
                }
            }
            Things { id: below; area: first; screen: page.screen.instantActions; rows: screen.belowSteps }
        }
        ListColumn {
            id: second
            x: Theme.column + Theme.columnGap
            Things { area: second; screen: page.screen.work }
            Things { area: second; screen: page.screen.instantActions; rows: screen.belowWork }
        }
        ListColumn {
            id: third
            x: 2 * (Theme.column + Theme.columnGap)
            Things { area: third; screen: page.screen.dungeons }
            Things { area: third; screen: page.screen.instantActions }
        }
    }
    Loader {
        active: page.screen.fighting
        anchors.fill: parent
        sourceComponent: BattlePage { screen: page.screen.battle }
    }
}
