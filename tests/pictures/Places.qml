import QtQuick
import Quellmar

// The pictures of all places, to look at.
Rectangle {
    id: album
    readonly property real zoom: width / 640
    color: Theme.cloth

    Binding { target: Theme; property: "pixel"; value: 1 / (album.zoom * Screen.devicePixelRatio) }
    Grid {
        x: 10; y: 10; columns: 3; spacing: 12
        scale: album.zoom
        transformOrigin: Item.TopLeft
        Repeater {
            model: areas
            Column {
                Loader { source: `qrc:/Quellmar/Land_${modelData}.qml`; width: 192; height: 54 }
                Label { text: modelData; font.pixelSize: 9; color: Theme.clothInk }
            }
        }
    }
}
