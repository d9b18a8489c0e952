import QtQuick
import Quellmar

// The base of a tab. The Tab key stops only at the current one of those beside it; from there the arrow keys go to the
// others.
Pressable {
    id: tab

    property var row: null  // a TabRow, if it stands for one
    property bool current: row?.current ?? checked
    property bool fresh: row?.fresh ?? false
    property bool due: row?.due ?? false
    property bool locked: row?.locked ?? false

    function beside() { return Array.from(parent?.children ?? []).filter(each => each instanceof TabButton) }
    function go(by) {
        const others = beside().filter(each => each.visible && each.enabled)
        others[others.indexOf(tab) + by]?.forceActiveFocus(Qt.TabFocusReason)
    }

    text: row?.name ?? ""
    rowId: row?.id ?? -1
    focusPolicy: current || activeFocus || !beside().some(each => each.current) ? Qt.TabFocus : Qt.NoFocus
    Accessible.role: Accessible.PageTab
    Accessible.selected: current
    Keys.onLeftPressed: go(-1)
    Keys.onUpPressed: go(-1)
    Keys.onRightPressed: go(+1)
    Keys.onDownPressed: go(+1)
}
