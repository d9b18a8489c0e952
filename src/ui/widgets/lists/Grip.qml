import QtQuick
import Quellmar

// A handle for dragging a row to another place in its ScrollList. The row follows the pointer one place at a time;
// near the upper and lower edge the list scrolls.
//
//   Grip { index: row.index; onMoved: step => screen.move(row.id, step) }   // -1 up, +1 down
MouseArea {
    id: grip

    required property int index  // the row's place in its list
    readonly property alias held: grip.pressed
    property alias icon: icon
    property ScrollList list
    property real pointer  // its height in the list
    signal moved(int step)
    property bool drags: false  // the press has moved a row

    function hold(mouse) {
        list = null
        for (let item = parent; item && !list; item = item.parent) if (item instanceof ScrollList) list = item
        pointer = mapToItem(list, mouse.x, mouse.y).y
    }
    // How fast the list scrolls while the pointer is at this height (0: the list's lower edge, 1: the upper).
    // Negative: downwards.
    function scrollSpeed(height) {
        return height > 0.9 ? 1 / Math.max(1 - height, 0.01) : height < 0.1 ? -1 / Math.max(height, 0.01) : 0
    }
    function follow(seconds) {
        const at = list.contentY + pointer, gap = list.spacing / 2  // the gap between two rows belongs to the upper one
        const under = [at, at - gap, at + gap].map(y => list.indexAt(list.width / 2, y)).find(row => row >= 0)
        if (under === undefined) return
        if (under !== index) {
            drags = true
            moved(under > index ? +1 : -1)
        }
        const speed = scrollSpeed(1 - pointer / list.height)
        if (speed !== 0) list.scroll(-seconds * speed * Math.max(0, list.contentHeight - list.height) / list.count)
    }

    preventStealing: true  // or the list would scroll instead
    cursorShape: Qt.OpenHandCursor
    onPressed: mouse => {
        drags = false
        hold(mouse)
    }
    onClicked: if (!drags && !parent.selected) parent.clicked?.()  // a second one would do what the row offers
    onPositionChanged: mouse => hold(mouse)
    Icon {
        id: icon
        x: 3
        size: Theme.phone ? 18 : 14
        name: "grip"
        color: Theme.faded
        anchors.verticalCenter: parent.verticalCenter
    }
    Timer {
        property real last
        interval: 33
        repeat: true
        running: grip.pressed
        onRunningChanged: last = Date.now()
        onTriggered: {
            const now = Date.now()
            grip.follow((now - last) / 1000)
            last = now
        }
    }
}
