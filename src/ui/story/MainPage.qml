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

        PagingArea {
            id: places
            y: Theme.phone ? -6 : -3
            width: parent.width
            height: Theme.areaHeight
            Repeater {
                model: page.screen.areas
                AreaTab {
                    required property var row
                    objectName: "area" + row.id
                    text: row.name
                    current: row.current
                    fresh: row.fresh
                    onClicked: page.screen.chooseArea(row.id)
                    onCurrentChanged: if (current) {
                        places.show(this)
                        for (const list of [steps, work, instantActions, dungeons]) list.rewind()
                        shared.contentY = 0
                    }
                    onActiveFocusChanged: if (activeFocus) places.show(this)
                    Component.onCompleted: if (current) places.show(this)
                }
            }
        }

        component Things: ItemList {
            id: list
            y: page.below
            width: Theme.column
            height: page.height - y
            rows: screen.rows
            title: screen.title
            icon: screen.icon
            extra: Row {
                visible: !Theme.phone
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
        Things { id: steps; screen: page.screen.steps }
        Heading {
            id: noSteps
            visible: page.screen.elsewhere && !steps.visible
            y: page.below
            width: Theme.column
            icon: steps.icon
            text: steps.title
        }
        Label {  // below the last step, if there is room
            objectName: "elsewhere"
            visible: text && y + height <= page.height
            x: 4
            y: page.below + (steps.visible ? steps.implicitHeight : noSteps.height) + 6
            width: Theme.column - 2 * x
            text: page.screen.elsewhere
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            font.family: Theme.voiceFont
            font.pixelSize: Theme.voiceSize
            color: Theme.faded
        }
        Things { id: work; screen: page.screen.work; x: Theme.column + Theme.columnGap }
        // Dungeons and instant actions share a column with one scroll bar. The shorter list comes first.
        ScrollArea {
            id: shared
            x: 2 * (Theme.column + Theme.columnGap)
            y: page.below
            width: Theme.column + instantActions.bar
            height: page.height - y
            contentHeight: instantActions.y + (instantActions.visible ? instantActions.height : 0)

            component SharingThings: Things {
                height: implicitHeight
                scrolls: false
                sightTop: shared.contentY - y
                sightBottom: sightTop + shared.height
            }
            SharingThings { id: dungeons; screen: page.screen.dungeons; y: 0 }
            SharingThings {
                id: instantActions
                screen: page.screen.instantActions
                y: dungeons.visible ? dungeons.height + 10 : 0
            }
        }
    }
    Loader {
        active: page.screen.fighting
        anchors.fill: parent
        sourceComponent: BattlePage { screen: page.screen.battle }
    }
}
