import QtQuick
import Quellmar

// A list whose rows are single buttons. The Tab key stops at it once; from there the up and down arrows move from row
// to row. Each row takes its focus policy from focusPolicy(index). If a row is a Loader, its `item` gets the focus.
ScrollList {
    id: view

    function go(to) {
        if (to < 0 || to >= count) return
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        const row = itemAtIndex(to)
        const stop = row.item ?? row
        stop.forceActiveFocus(Qt.TabFocusReason)
        stop.focusReason = Qt.TabFocusReason  // a new currentIndex may have given it the focus already
    }
    // A row that is being removed has no index, and may still have the focus.
    function focusPolicy(index) { return index < 0 || index === Math.max(0, currentIndex) ? Qt.TabFocus : Qt.NoFocus }

    highlightFollowsCurrentItem: false
    Keys.onUpPressed: go(Math.max(0, currentIndex) - 1)
    Keys.onDownPressed: go(Math.max(0, currentIndex) + 1)
}
