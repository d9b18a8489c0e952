import QtQuick
import Quellmar

// A row with controls of its own, in the order in which they stand. What the pointer or the focus rests on has
// a number: 0 for the row itself, then the controls.
ListRow {
    id: line

    property var controls: []  // each knows whether it is `pointed` at
    property int focusPolicyInside: Qt.TabFocus
    readonly property int at: controls.findIndex(control => control.activeFocus)
    readonly property int part: controls.findIndex(control => control.pointed) + 1 || (hovered ? 0 : -1)
    property int lastPart: -1
    signal looked(int part, bool isLookedAt)

    function take(control) {
        const wanted = controls[Math.max(0, control)]
        const taken = wanted.visible ? wanted : controls.find(each => each.visible)
        if (taken) taken.forceActiveFocus(Qt.TabFocusReason)
    }

    function report() {
        if (part === lastPart) return
        looked(part < 0 ? lastPart : part, part >= 0)
        lastPart = part
    }

    focusPolicy: Qt.NoFocus
    // From a control the pointer comes back to the row also when it is on its way out of it.
    onPartChanged: part === 0 && lastPart > 0 ? Qt.callLater(report) : report()
}
