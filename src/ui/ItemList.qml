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

    Heading { id: heading; visible: text; width: parent.width }
    ListView {
        id: view
        y: heading.visible ? heading.height + 2 : 0
        width: parent.width
        height: parent.height - y
        clip: true
        interactive: Theme.phone
        boundsBehavior: Flickable.StopAtBounds
        model: list.rows
        delegate: Loader {
            id: place
            required property var row
            width: view.width
            sourceComponent: row.folder ? folder : item

            Component {
                id: folder
                Folder {
                    width: view.width
                    text: place.row.name
                    open: place.row.open
                    fresh: place.row.fresh
                    onClicked: list.screen.fold(place.row.id, !open)
                }
            }
            Component {
                id: item
                ListRow {
                    width: view.width
                    text: place.row.name
                    striped: place.row.striped
                    fresh: place.row.fresh
                    blocked: place.row.blocked
                    locked: place.row.locked
                    running: place.row.running
                    progress: place.row.progress
                    pinned: place.row.pinned
                    cleared: place.row.cleared
                    selected: list.screen.selected === place.row.id
                    onClicked: list.screen.tap(place.row.id)
                    onRightClicked: list.screen.pin(place.row.id)
                    onHoveredChanged: list.screen.point(place.row.id, hovered)
                }
            }
        }
        PageWheel { page: view }
        T.ScrollBar.vertical: PageBar {}
    }
}
