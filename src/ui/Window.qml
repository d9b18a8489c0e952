import QtQuick
import Quellmar

// Everything is laid out in canvas units on one item, which is scaled to the window.
Rectangle {
    id: window

    property size design: Theme.phone ? Qt.size(1050, 542) : Qt.size(1000, 636)
    // A window wider than the design fits its height, a narrower one its width.
    readonly property real zoom: width * design.height >= height * design.width ? height / design.height
                                                                                : width / design.width

    color: Theme.cloth

    Binding {
        target: Theme
        property: "pixel"
        value: 1 / (window.zoom * Screen.devicePixelRatio)
    }

    Item {
        id: canvas
        objectName: "canvas"
        width: window.width / window.zoom
        height: window.height / window.zoom
        scale: window.zoom
        transformOrigin: Item.TopLeft
    }
}
