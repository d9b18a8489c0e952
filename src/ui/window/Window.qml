import QtQuick
import Quellmar

// The root item. Everything is laid out in canvas units on one item, which is scaled to the window.
Rectangle {
    id: root

    required property var window
    readonly property var view: window.sceneView
    readonly property Item pointed: Pointed.thing
    readonly property bool covered: view !== null && view.covered
    readonly property size design: Theme.phone ? Qt.size(1050, 542)
                                 : view && view.tabs ? Qt.size(1000, 636) : Qt.size(1000, 600)
    // The design fits the window's height if the window is wider than the design, else its width.
    readonly property real zoom: width * design.height >= height * design.width ? height / design.height
                                                                                : width / design.width

    color: Theme.cloth

    Binding {
        target: Theme
        property: "pixel"
        value: 1 / (root.zoom * Screen.devicePixelRatio)
    }

    Binding { target: Theme; property: "zoom"; value: root.zoom }
    Binding { target: Theme; property: "still"; value: true; when: root.view !== null && root.view.still }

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
                function onViewChanged() { page.show() }
            }
            Component.onCompleted: show()
            function show() {
                if (root.view) setSource(root.view.page, { view: root.view })
                else source = ""
            }
        }
        HoverHandler { id: mouse; onPointChanged: overlay.pointer = point.position }
        Connections {
            target: root.Window.window
            function onActiveFocusItemChanged() {
                const item = root.Window.window.activeFocusItem
                if (item && item.visualFocus !== undefined) overlay.pointer = item.mapToItem(canvas, item.width / 2, item.height / 2)
            }
        }
        Steady { ground: canvas; pointer: mouse.point.position; tapped: overlay.tapped }
        Overlay { id: overlay; anchors.fill: parent; view: root.view }
    }
    Loader {
        active: root.covered
        anchors.fill: parent
        sourceComponent: LowCpuCover { view: root.view }
    }
}
