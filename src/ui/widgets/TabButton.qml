import QtQuick
import Quellmar

// The base of a tab. The Tab key stops only at the current one of those beside it; from there the arrow keys go to the
// others.
Pressable {
    id: tab

    property bool current: checked

    function beside() { return Array.from(parent?.children ?? []).filter(each => each instanceof TabButton) }
    function go(by) {
        const others = beside().filter(each => each.visible && each.enabled)
        others[others.indexOf(tab) + by]?.forceActiveFocus(Qt.TabFocusReason)
    }

    focusPolicy: current || activeFocus || !beside().some(each => each.current) ? Qt.TabFocus : Qt.NoFocus
    Accessible.role: Accessible.PageTab
    Accessible.selected: current
    Keys.onLeftPressed: go(-1)
    Keys.onUpPressed: go(-1)
    Keys.onRightPressed: go(+1)
    Keys.onDownPressed: go(+1)
}
