import QtQuick
import Quellmar

// Everything is laid out in canvas units on one item, which is scaled to the window.
Rectangle {
    id: root

    required property var window
    readonly property var stage: window.stage
    readonly property bool covered: stage !== null && stage.covered
    readonly property size design: Theme.phone ? Qt.size(1050, 542)
                                 : stage && stage.ribbons ? Qt.size(1000, 636) : Qt.size(1000, 600)
    // A window wider than the design fits its height, a narrower one its width.
    readonly property real zoom: width * design.height >= height * design.width ? height / design.height
                                                                                : width / design.width

    color: Theme.cloth

    Binding {
        target: Theme
        property: "pixel"
        value: 1 / (root.zoom * Screen.devicePixelRatio)
    }

    Binding { target: Theme; property: "zoom"; value: root.zoom }
    Binding { target: Theme; property: "still"; value: true; when: root.covered }

    Item {
        id: canvas
        objectName: "canvas"
        visible: !root.covered
        width: root.width / root.zoom
        height: root.height / root.zoom
        scale: root.zoom
        transformOrigin: Item.TopLeft

        Loader {
            id: page
            anchors.fill: parent
            Connections {
                target: root
                function onStageChanged() { page.show() }
            }
            Component.onCompleted: show()
            function show() {
                if (root.stage) setSource(root.stage.page, { stage: root.stage })
                else source = ""
            }
        }
        HoverHandler { onPointChanged: overlay.pointer = point.position }
        Connections {
            target: root.Window.window
            function onActiveFocusItemChanged() {
                const item = root.Window.window.activeFocusItem
                if (item && item.visualFocus !== undefined) overlay.pointer = item.mapToItem(canvas, item.width / 2, item.height / 2)
            }
        }
        Overlay { id: overlay; anchors.fill: parent; stage: root.stage }
    }
    Loader {
        active: root.covered
        anchors.fill: parent
        sourceComponent: Rest { stage: root.stage }
    }
}
