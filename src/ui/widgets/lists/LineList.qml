import QtQuick
import QtQuick.Window as W
import Quellmar

// The rows of a screen, when they have controls of their own (like LineRow). It is one stop of the Tab key: from
// there the arrows go from row to row and stay at the same control. A row says which one the focus is `at`, and
// can `take` it there.
ScrollList {
    id: view

    required property var screen
    readonly property real rowWidth: parent.width
    property var wanted  // the control that the arrows stay at,
    property var taken   // and the one that a row without it has taken instead

    function step(by) {
        let row = W.Window.activeFocusItem
        while (row && row.parent !== contentItem) row = row.parent
        const to = row ? row.index + by : -1
        if (to < 0 || to >= count) return
        if (row.at !== taken) wanted = row.at
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        itemAtIndex(to).take(wanted)
        taken = itemAtIndex(to).at
    }
    // A row on its way out has no index, and may still have the focus.
    function focusPolicy(index) {
        return index < 0 || index === Math.max(0, currentIndex) ? Qt.StrongFocus : Qt.ClickFocus
    }

    // For the upper of two lists that share `room`: it leaves the lower one enough to look through.
    function heightAbove(lower, room) {
        const left = Math.min(Math.max(1, lower.count), Theme.phone ? 2.5 : 4) * Theme.rowHeight
        return Math.min(count * Theme.rowHeight, room - left)
    }

    width: rowWidth + 10  // its bar stands beside the rows
    height: parent.height - y
    model: screen.rows
    highlightFollowsCurrentItem: false
    Keys.onUpPressed: step(-1)
    Keys.onDownPressed: step(+1)
}
