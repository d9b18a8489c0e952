import QtQuick
import Quellmar

// The ways to all kinds of dungeons, to look at.
Rectangle {
    id: album
    color: Theme.cloth

    Grid {
        x: 10; y: 10; columns: 2; spacing: 8
        Repeater {
            model: folders
            Voyage {
                objectName: modelData
                width: 620; height: 69
                place: modelData; floor: 4; floors: 9
                readonly property bool known: modelData in sights
                Label { x: 8; y: 4; text: modelData; color: Theme.clothInk }
            }
        }
    }
}
