import QtQuick
import Quellmar

// The three queues: a click on a name shows its lines, the button beside it starts or stops it.
Grid {
    id: tabs

    required property var screen
    property bool narrow: false  // in one column

    columns: narrow ? 1 : 3
    columnSpacing: Theme.phone ? 4 : 10
    Repeater {
        model: tabs.screen.rows
        Row {
            id: queue

            required property var row

            AreaTab {
                objectName: "queue" + queue.row.id
                width: tabs.narrow ? tabs.width - start.width : implicitWidth
                height: tabs.narrow ? Theme.rowHeight - 2 : implicitHeight
                row: queue.row
                screen: tabs.screen
            }
            IconButton {
                id: start
                objectName: "start" + queue.row.id
                height: tabs.narrow ? Theme.rowHeight - 2 : Theme.areaHeight
                width: Theme.phone ? 40 : 26
                iconSize: Theme.phone ? 17 : 13
                icon.name: queue.row.running ? "pause" : "play"
                ink: queue.row.running ? Theme.stream : Theme.generalBlack
                text: `${queue.row.name}: ${Say.name("SelectionWordKind.s_startStopSlothQueue")}`
                screen: tabs.screen
                rowId: queue.row.id
                part: tabs.screen.ids.Starter
            }
        }
    }
}
