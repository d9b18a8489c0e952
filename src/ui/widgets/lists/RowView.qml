import QtQuick
import Quellmar

// A list of rows as high as its place, with a bar when it is longer. It is one stop of the Tab key: from there
// the arrows go from row to row. Each row asks focusPolicy whether it is the stop; it may hand the focus on to its
// `item`.
ScrollList {
    id: view

    function go(to) {
        if (to < 0 || to >= count) return
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        const row = itemAtIndex(to)
        const stop = row.item ?? row
        stop.forceActiveFocus(Qt.TabFocusReason)
    }
    function focusPolicy(index) { return index === Math.max(0, currentIndex) ? Qt.TabFocus : Qt.NoFocus }

    highlightFollowsCurrentItem: false
    Keys.onUpPressed: go(Math.max(0, currentIndex) - 1)
    Keys.onDownPressed: go(Math.max(0, currentIndex) + 1)
}
