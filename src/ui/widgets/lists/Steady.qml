import QtQuick
import QtQuick.Window as W
import Quellmar

// After a click on a row, no other one comes to lie under the pointer until it has moved or two seconds have passed. If
// the clicked row moves a little way, its list scrolls with it. If another row lies there all the same, it is veiled and
// takes no clicks meanwhile. The phone's commands count as rows, and as long as they are open: until a tap in vain has
// shown that they lie there.
Item {
    id: steady

    required property point pointer  // of the mouse, or the item with the keyboard focus
    required property point tapped   // the last press
    readonly property bool hasCommands: Pointed.hasCommands
    property Item row                // the clicked one; null: it is gone
    property Flickable list          // that scrolls it, if any
    property real level              // of the row in the list
    property point at                // of the click
    property bool isKnown            // that the commands lie there
    signal clicked                   // in vain

    function levelNow() { return row.mapToItem(list.contentItem, 0, 0).y }
    function hold(thing, place) {
        free()
        row = list = null
        for (let item = thing; item; item = item.parent) {
            if (!row?.ListView.view && (item.ListView.view || (!row && (item.rowId ?? -1) !== -1))) row = item
            if (item.scroll) list = item
        }
        if (!row || thing.visualFocus) return
        at = thing.mapToItem(parent, place)
        const box = row.mapToItem(parent, 0, 0, row.width, row.height)
        const sight = list ? list.mapToItem(parent, 0, 0, list.width, list.height) : box
        x = box.x
        y = Math.max(box.top, sight.top)
        width = box.width
        height = Math.min(box.bottom, sight.bottom) - y
        if (list) level = levelNow()
        isKnown = false
        time.interval = 2000
        time.start()
    }
    function free() {
        time.stop()
        visible = false
    }
    function follow(point) { if (Math.abs(point.x - at.x) + Math.abs(point.y - at.y) > 8) free() }

    function isAt(item) { return item.contains(item.mapFromItem(parent, at)) }
    function findRow(item) {
        if (!item.visible || item === steady || (!isAt(item) && item.width > 0 && item.height > 0)) return false
        return ((item.rowId ?? -1) !== -1 && isAt(item)) || Array.from(item.children).some(findRow)
    }
    function look() {
        const isThere = row !== null && row.visible && row.W.Window.window !== null
        const way = isThere && list ? levelNow() - level : 0
        if (way !== 0 && Math.abs(way) < list.height / 2) {
            list.scroll(way)
            level += way
        }
        visible = !(isThere && isAt(row)) && findRow(parent)
    }

    visible: false
    onPointerChanged: follow(pointer)
    onTappedChanged: follow(tapped)
    onHasCommandsChanged: if (hasCommands) list = null  // which moves the row out of their way
    Rectangle {
        visible: !Theme.phone  // where a second tap is deliberate, and the commands may lie there
        anchors.fill: parent
        antialiasing: false
        color: Qt.alpha(Theme.generalWhite, 0.8)
    }
    Item {
        x: steady.at.x - steady.x - 8
        y: steady.at.y - steady.y - 8
        width: 16
        height: 16
        Shield {
            onClicked: {
                steady.isKnown = true
                time.interval = 700
                time.restart()
                steady.clicked()
            }
        }
    }
    Timer { id: time; interval: 2000; repeat: true; onTriggered: if (!steady.hasCommands || steady.isKnown) steady.free() }
    Connections {
        target: Pointed
        function onClicked(thing, place) { steady.hold(thing, place) }
        function onScrolled() { steady.free() }
    }
    Connections {
        target: steady.list
        function onMovementStarted() { steady.free() }
    }
    Connections {  // when the rows have their places, but aren't drawn yet
        target: steady.W.Window.window
        enabled: time.running
        function onAfterAnimating() { steady.look() }
    }
}
