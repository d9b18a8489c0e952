import QtQuick
import QtQuick.Window as W
import Quellmar

// After a click in a list, no other row comes to lie under the pointer until it has moved or two seconds have passed. If
// the clicked row moves, its list scrolls with it. If that isn't enough, or the row is gone, this veil lies over its
// place. The same holds for the phone's commands, below which there are rows too.
MouseArea {
    id: steady

    required property Item ground    // the coordinates below are its own
    required property point pointer  // of the mouse
    required property point tapped   // the last press
    property Flickable list          // null: nothing was clicked just now
    property Item row
    property point at                // of the click
    property rect place              // of the row at that time
    readonly property bool hasCommands: Pointed.hasCommands

    function listAt(item) {
        for (const child of Array.from(item.children).reverse()) {
            const isHere = child.contains(child.mapFromItem(ground, at))
            if (!child.visible || child === steady || (!isHere && child.width > 0 && child.height > 0)) continue
            const found = isHere && child.scroll ? child : listAt(child)
            if (found) return found
        }
        return null
    }
    function rowOf(thing) {
        let row = null
        for (let item = thing; item; item = item.parent) {
            if (item.ListView.view) return item
            if (!row && (item.rowId ?? -1) !== -1) row = item
        }
        return row
    }
    function hold(thing) {
        free()
        row = rowOf(thing)
        if (!row || thing.visualFocus) return
        at = thing.mapToItem(ground, thing.pressX, thing.pressY)
        place = row.mapToItem(ground, 0, 0, row.width, row.height)
        list = listAt(ground)
        time.restart()
    }
    function free() {
        list = null
        visible = false
    }
    function look() {
        if (!list.visible) return free()
        const isThere = row !== null && row.W.Window.window !== null && row.visible
        const moved = isThere ? row.mapToItem(ground, 0, 0).y - place.y : 0
        if (Math.abs(moved) > 1) list.scroll(moved)
        visible = !isThere || !row.contains(row.mapFromItem(ground, at))
        if (!visible) return
        parent = list
        const corner = list.mapFromItem(ground, place.x, place.y)
        x = corner.x
        y = corner.y
    }
    function follow(point) { if (Math.abs(point.x - at.x) + Math.abs(point.y - at.y) > 8) free() }

    visible: false
    z: 1
    width: place.width
    height: place.height
    acceptedButtons: Qt.AllButtons
    hoverEnabled: true
    onPressed: time.restart()
    onPointerChanged: follow(pointer)
    onTappedChanged: follow(tapped)
    onHasCommandsChanged: if (hasCommands) free()  // the list has moved the row out of their way
    Rectangle { anchors.fill: parent; antialiasing: false; color: Qt.alpha(Theme.generalWhite, 0.8) }
    Timer { id: time; interval: 2000; onTriggered: steady.free() }
    Connections {
        target: Pointed
        function onClicked(thing) { steady.hold(thing) }
        function onScrolled() { steady.free() }
    }
    Connections {
        target: steady.list
        function onMovementStarted() { steady.free() }
    }
    Connections {  // when the rows have their places, but aren't drawn yet
        target: steady.ground.W.Window.window
        enabled: steady.list !== null
        function onAfterAnimating() { steady.look() }
    }
}
