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
        enabled: !root.covered  // keeps the keyboard out too, and gives the focus back
        visible: enabled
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
        // The keyboard belongs to what lies on top: a dialog box, a large page, or else the page itself. What is hidden or
        // covered has no focus, whatever put it there.
        QtObject {
            id: keyboard

            readonly property Item top: overlay.dialog ?? page.item?.cover ?? null
            property Item before  // gets the focus back when nothing lies on top any more
            property bool byKeys

            function isIn(item, place) {
                while (item && item !== place) item = item.parent
                return item !== null
            }
            function keep() {
                const item = root.Window.activeFocusItem
                if (!canvas.enabled || !root.Window.active) return
                if (item && !item.visible) item.focus = false
                else if (top && !isIn(item, top) && (isIn(item, canvas) || !item || item === root.Window.contentItem))
                    top.forceActiveFocus()  // popups aren't on the canvas
            }
            function check() { Qt.callLater(keep) }  // not while something disappears
            // Who goes on by mouse doesn't see any more what the keys would do.
            function leave(point) {
                const item = root.Window.activeFocusItem
                if (!top && item?.visualFocus && !item.contains(item.mapFromItem(canvas, point))) item.focus = false
            }

            onTopChanged: {
                if (top && !before) {
                    before = root.Window.activeFocusItem
                    byKeys = before !== null && before.visualFocus === true
                } else if (!top && before) {
                    before.forceActiveFocus(byKeys ? Qt.TabFocusReason : Qt.OtherFocusReason)
                    before = null
                }
                check()
            }
        }
        Connections { target: root.Window.activeFocusItem; function onVisibleChanged() { keyboard.check() } }
        HoverHandler { onPointChanged: overlay.pointer = point.position }
        Connections {
            target: root.Window.window
            function onActiveFocusItemChanged() {
                keyboard.check()
                const item = root.Window.window.activeFocusItem
                if (item && item.visualFocus !== undefined) overlay.pointer = item.mapToItem(canvas, item.width / 2, item.height / 2)
            }
        }
        Connections { target: overlay; function onTappedChanged() { keyboard.leave(overlay.tapped) } }
        Connections { target: Pointed; function onAppeared() { root.window.appeared() } }
        Overlay { id: overlay; anchors.fill: parent; view: root.view }
    }
    Loader {
        active: root.covered
        anchors.fill: parent
        sourceComponent: LowCpuCover { view: root.view }
    }
}
