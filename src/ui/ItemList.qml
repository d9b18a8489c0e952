import QtQuick
import QtQuick.Templates as T
import Quellmar

// A list of things to do, in folders, under its heading. `rows` is a Rows<ItemRow>; what the player does goes
// to the screen: tap, point, pin and fold.
Item {
    id: list

    required property var screen
    required property var rows
    property alias title: heading.text
    property alias icon: heading.icon
    property alias note: heading.note
    property alias extra: heading.extra
    readonly property real bar: 10  // beside the rows, in the gap before the next list

    visible: rows.count > 0

    Heading { id: heading; visible: text; width: parent.width }
    ListView {
        id: view
        y: heading.visible ? heading.height + 2 : 0
        width: parent.width + list.bar
        height: parent.height - y
        clip: true
        interactive: Theme.phone
        boundsBehavior: Flickable.StopAtBounds
        model: list.rows
        highlightFollowsCurrentItem: false

        // The list is one stop of the Tab key; the arrows go from row to row.
        function go(to) {
            if (to < 0 || to >= count) return
            currentIndex = to
            positionViewAtIndex(to, ListView.Contain)
            itemAtIndex(to).item.forceActiveFocus(Qt.TabFocusReason)
        }

        delegate: Loader {
            id: place
            required property var row
            required property int index
            readonly property int focusPolicy: index === Math.max(0, view.currentIndex) ? Qt.TabFocus : Qt.NoFocus
            width: list.width
            Keys.onUpPressed: view.go(index - 1)
            Keys.onDownPressed: view.go(index + 1)
            sourceComponent: row.folder ? folder : item

            Component {
                id: folder
                Folder {
                    width: list.width
                    text: place.row.name
                    open: place.row.open
                    fresh: place.row.fresh
                    focusPolicy: place.focusPolicy
                    onClicked: list.screen.fold(place.row.id, !open)
                    onPointedChanged: list.screen.point(place.row.id, pointed)
                }
            }
            Component {
                id: item
                ListRow {
                    objectName: place.row.running ? "running" : ""
                    width: list.width
                    text: place.row.name
                    striped: place.row.striped
                    fresh: place.row.fresh
                    blocked: place.row.blocked
                    locked: place.row.locked
                    running: place.row.running
                    progress: place.row.running ? list.screen.progress ?? place.row.progress : place.row.progress
                    pinned: place.row.pinned
                    cleared: place.row.cleared
                    selected: list.screen.selected === place.row.id
                    focusPolicy: place.focusPolicy
                    onClicked: list.screen.tap(place.row.id)
                    onRightClicked: list.screen.pin(place.row.id)
                    onPointedChanged: list.screen.point(place.row.id, pointed)
                }
            }
        }
        PageWheel { page: view }
        T.ScrollBar.vertical: PageBar {}
    }
}
