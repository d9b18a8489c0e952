import QtQuick
import Quellmar

// A list whose rows have controls (see LineRow). The Tab key stops at it once; from there the up and down arrows
// move the focus to the same control of the next row. Each row has `at`, the control with the focus, and
// `take(control)`, which moves the focus there.
ScrollList {
    id: view

    required property var screen
    readonly property real rowWidth: parent.width
    property var wanted  // the control that the arrows keep to
    property var taken   // the one that a row without it has given the focus instead
    // In the phone layout it scrolls with the rows: put it into `headerItem`. A FocusScope, since a ListView gives its
    // current row the focus again and again, also while somebody types above the rows.
    property FocusScope above
    readonly property bool focusIsAbove: Theme.phone && above !== null && above.activeFocus
    property bool atTop: true  // stays there when `above` grows

    function leaveRows() { if (focusIsAbove) currentIndex = -1 }
    function step(by) {
        const row = rowWithFocus()
        go((row?.index ?? NaN) + by, row?.at)  // what scrolls above the rows has no index
    }
    function go(to, control) {
        if (!(to >= 0 && to < count)) return
        if (control !== taken) wanted = control
        currentIndex = to
        positionViewAtIndex(to, ListView.Contain)
        itemAtIndex(to).take(wanted)
        taken = itemAtIndex(to).at
    }
    // A row that is being removed has no index, and may still have the focus.
    function focusPolicy(index) {
        return index < 0 || index === Math.max(0, currentIndex) ? Qt.TabFocus : Qt.NoFocus
    }

    // The height for the upper of two lists that share `room`: what the lower one leaves, but up to six rows, or five
    // and the edge of the next. `total` doesn't depend on filters, so that typing moves nothing. In the phone layout
    // both scroll as one.
    function heightAbove(lower, room) {
        const whole = count * Theme.rowHeight
        const left = room - Math.max(1, lower.screen.total) * Theme.rowHeight
        return Theme.phone || count <= 6 ? whole : Math.min(whole, Math.max(left, 5.5 * Theme.rowHeight))
    }
    // `y` is a height in the whole content, with what scrolls above the rows.
    function scrollTo(y) {
        scroll(originY + y - contentY)
        atTop = atYBeginning
    }

    width: rowWidth + 10  // with the scroll bar
    height: parent.height - y
    model: screen.rows
    header: Theme.phone && above ? place : null
    Component { id: place; Item { width: view.rowWidth; height: view.above.height } }
    onFocusIsAboveChanged: Qt.callLater(leaveRows)  // not in the middle of a layout
    onMovementEnded: atTop = atYBeginning
    onOriginYChanged: if (above && atTop) Qt.callLater(positionViewAtBeginning)
    highlightFollowsCurrentItem: false
    Keys.onUpPressed: step(-1)
    Keys.onDownPressed: step(+1)
}
