import QtQuick
import QtQuick.Templates as T
import Quellmar

ListView {
    id: column

    required property var screen

    clip: true
    interactive: Theme.phone
    boundsBehavior: Flickable.StopAtBounds
    model: screen.rows
    delegate: Loader {
        id: place
        required property var row
        width: column.width - 6
        sourceComponent: row.folder ? folder : resource

        Component {
            id: folder
            Folder {
                width: column.width - 6
                text: place.row.name
                open: place.row.open
                fresh: place.row.fresh
                onClicked: column.screen.fold(place.row.id, !open)
                onPointedChanged: column.screen.point(place.row.id, pointed)
            }
        }
        Component {
            id: resource
            ResourceRow {
                width: column.width - 6
                text: place.row.name
                value: place.row.value
                maximum: place.row.maximum
                fill: place.row.fill
                full: place.row.full
                touch: place.row.touch
                pinned: place.row.pinned
                onRightClicked: column.screen.pin(place.row.id)
                onClicked: if (Theme.phone) column.screen.tap(place.row.id)
                onHoveredChanged: column.screen.point(place.row.id, hovered)
            }
        }
    }
    PageWheel { page: column }
    T.ScrollBar.vertical: PageBar {}
}
