import QtQuick
import Quellmar

// A list of rows as high as its place, with a bar when it is longer. It is one stop of the Tab key: from there
// the arrows go from row to row. Each row is what a Loader shows; it asks focusPolicy whether it is the stop.
ScrollList {
    id: view

    function go(to) {
        if (to < 0 || to >= count) return
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        itemAtIndex(to).item.forceActiveFocus(Qt.TabFocusReason)
    }
    function focusPolicy(index) { return index === Math.max(0, currentIndex) ? Qt.TabFocus : Qt.NoFocus }

    highlightFollowsCurrentItem: false
    Keys.onUpPressed: go(Math.max(0, currentIndex) - 1)
    Keys.onDownPressed: go(Math.max(0, currentIndex) + 1)
}
