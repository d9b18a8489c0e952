import QtQuick
import Quellmar

// A list of rows that have controls of their own (LineRow). It is one stop of the Tab key: from there the
// arrows go from row to row and stay at the same control.
ScrollList {
    id: view

    function go(to, control) {
        if (to < 0 || to >= count) return
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        itemAtIndex(to).take(control)
    }
    function focusPolicy(index) { return index === Math.max(0, currentIndex) ? Qt.StrongFocus : Qt.ClickFocus }

    highlightFollowsCurrentItem: false
}
