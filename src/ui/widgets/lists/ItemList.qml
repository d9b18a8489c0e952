import QtQuick
import Quellmar

// A list of actions, upgrades or dungeons in folders, with its heading. It is as high as its rows and stands with
// others in an area that scrolls. `rows` is a Rows<ItemRow>. Input goes to the screen: tap, point, pin and fold.
Item {
    id: list

    required property var screen
    required property var rows
    required property Flickable area  // rows that it doesn't show aren't created
    property alias title: heading.text
    property alias icon: heading.icon
    property alias extra: heading.extra
    property real lead: 0  // room between the heading and the rows
    readonly property real sightTop: area.contentY - y
    readonly property real lastNew: visible && rows.lastNew >= 0 ? y + view.y + (rows.lastNew + 0.5) * Theme.rowHeight : 0

    visible: rows.count > 0
    implicitHeight: view.y + view.contentHeight

    Heading { id: heading; visible: text }
    RowView {
        id: view
        y: (heading.text ? heading.height + 2 : 0) + list.lead
        width: parent.width
        height: count * Theme.rowHeight
        model: list.rows
        scrolls: false
        delegate: Loader {
            id: place

            required property var row
            required property int index

            readonly property real start: view.y + y - view.originY  // which moves when rows above are replaced
            active: activeFocus || view.currentIndex === index ||
                    (start < list.sightTop + list.area.height && start + height > list.sightTop)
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
                    cleared: place.row.cleared
                    focusPolicy: activeFocus ? Qt.TabFocus : view.focusPolicy(place.index)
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
                    focusPolicy: activeFocus ? Qt.TabFocus : view.focusPolicy(place.index)
                    onRightClicked: list.screen.pin(place.row.id)
                    onPressAndHold: if (Theme.phone) list.screen.pin(place.row.id)
                    screen: list.screen
                    rowId: place.row.id
                }
            }
        }
    }
}
