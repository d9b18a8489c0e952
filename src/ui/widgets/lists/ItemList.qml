import QtQuick
import Quellmar

// A list of actions, upgrades or dungeons in folders, with its heading. `rows` is a Rows<ItemRow>. Input goes to the
// screen: tap, point, pin and fold.
Item {
    id: list

    required property var screen
    required property var rows
    property alias title: heading.text
    property alias icon: heading.icon
    property alias extra: heading.extra
    readonly property real bar: 10  // the scroll bar's width, outside the rows
    property alias scrolls: view.scrolls  // false: it is as high as its rows, inside a larger area that scrolls

    // The visible part, when the larger area scrolls: rows outside it aren't created.
    property real sightTop: -Infinity
    property real sightBottom: Infinity

    function rewind() { Qt.callLater(view.positionViewAtBeginning) }

    visible: rows.count > 0
    implicitHeight: view.y + view.contentHeight

    Heading { id: heading; visible: text; width: parent.width }
    RowView {
        id: view
        y: heading.visible ? heading.height + 2 : 0
        width: parent.width + list.bar
        height: scrolls ? parent.height - y : count * Theme.rowHeight
        model: list.rows
        lastNew: list.screen.lastNew ?? -1
        delegate: Loader {
            id: place

            required property var row
            required property int index

            readonly property real start: view.y + y - view.originY  // which moves when rows above are replaced
            active: activeFocus || view.currentIndex === index ||
                    (start < list.sightBottom && start + height > list.sightTop)
            width: list.width
            height: row && row.folder ? Theme.folderHeight : Theme.rowHeight
            // A row that is still being created when its list is destroyed has no data.
            sourceComponent: !row ? null : row.folder ? folder : item

            Component {
                id: folder
                Folder {
                    width: list.width
                    text: place.row.name
                    open: place.row.open
                    common: place.row.common
                    fresh: place.row.fresh
                    focusPolicy: view.focusPolicy(place.index)
                    screen: list.screen
                    rowId: place.row.id
                }
            }
            Component {
                id: item
                ListRow {
                    objectName: place.row.running ? "running" : place.row.waiting ? "waiting" : ""
                    width: list.width
                    text: place.row.name
                    striped: place.index % 2 === 0
                    fresh: place.row.fresh
                    blocked: place.row.blocked
                    obstacle: place.row.obstacle
                    full: place.row.full
                    locked: place.row.locked
                    running: place.row.running
                    waiting: place.row.waiting
                    progress: place.row.running ? list.screen.progress ?? place.row.progress : place.row.progress
                    pinned: place.row.pinned
                    cleared: place.row.cleared
                    done: place.row.done
                    selected: list.screen.selected === place.row.id
                    focusPolicy: view.focusPolicy(place.index)
                    onRightClicked: list.screen.pin(place.row.id)
                    onPressAndHold: if (Theme.phone) list.screen.pin(place.row.id)
                    screen: list.screen
                    rowId: place.row.id
                }
            }
        }
    }
}
