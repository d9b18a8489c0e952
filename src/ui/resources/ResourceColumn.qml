import QtQuick
import Quellmar

RowView {
    id: column

    required property var screen
    readonly property real room: width - 6  // beside the bar

    model: screen.rows
    delegate: Loader {
        id: place

        required property var row
        required property int index

        width: column.room
        sourceComponent: row.folder ? folder : resource

        Component {
            id: folder
            Folder {
                width: column.room
                text: place.row.name
                open: place.row.open
                fresh: place.row.fresh
                focusPolicy: column.focusPolicy(place.index)
                screen: column.screen
                rowId: place.row.id
            }
        }
        Component {
            id: resource
            ResourceRow {
                width: column.room
                row: place.row
                focusPolicy: column.focusPolicy(place.index)
                screen: column.screen
            }
        }
    }
}
