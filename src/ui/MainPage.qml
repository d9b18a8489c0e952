import QtQuick
import Quellmar

// What can be done where the hero is, under the places that he can go to.
Item {
    id: page

    required property var screen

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
                onCurrentChanged: if (current) places.show(this)
                onActiveFocusChanged: if (activeFocus) places.show(this)
            }
        }
    }
    Repeater {
        model: [page.screen.steps, page.screen.work, page.screen.errands]
        ItemList {
            required property var modelData
            required property int index
            x: index * (Theme.column + Theme.columnGap)
            y: places.y + places.height + (Theme.phone ? 2 : 6)
            width: Theme.column
            height: page.height - y
            screen: modelData
            rows: modelData.rows
            title: modelData.title
            icon: modelData.icon
            extra: HelpMark { visible: !Theme.phone; screen: page.screen; section: modelData.icon }
        }
    }
}
