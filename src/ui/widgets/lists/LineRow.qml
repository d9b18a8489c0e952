import QtQuick
import Quellmar

// A row of a LineList with `controls`, from left to right. It reports input to the list's screen, where the controls
// are the parts 1, 2, ... of the row.
ListRow {
    id: line

    required property var row
    required property int index
    property var view: ListView.view
    property var controls: []  // each has the property `pointed`
    property bool held: false  // while it is dragged by its Grip
    property int focusPolicyInside: view.focusPolicy(index)

    readonly property bool head: row.head === true  // the heading of a group, which can't be selected
    readonly property int at: controls.findIndex(control => control.activeFocus)
    // What the pointer or the focus is on: 0 for the row itself, then the controls
    readonly property int over: controls.findIndex(control => control.pointed) + 1 || (hovered || visualFocus ? 0 : -1)
    property int lastPart: -1

    function take(control) {
        const wanted = controls[Math.max(0, control)]
        const taken = [wanted, ...controls].find(each => each?.visible && each.enabled) ?? line
        taken.forceActiveFocus(Qt.TabFocusReason)
    }

    function report() {}  // see `over`
    function tell() {
        if (over === lastPart) return
        screen.point(row.id, over < 0 ? lastPart : over, over >= 0 && !held)
        lastPart = over
    }

    function act() { if (Theme.phone && !head) screen.tap(row.id) }

    screen: view.screen
    rowId: row.id
    width: view.rowWidth
    text: row.name
    striped: !head && index % 2 === 0
    answers: Theme.phone && !head
    selected: held || (!head && screen.selected === row.id)
    // In the phone layout most controls are hidden, and the row has commands instead.
    focusPolicy: Theme.phone && !controls.some(control => control.visible) ? focusPolicyInside
                                                                           : Qt.NoFocus
    onRightClicked: screen.pin(row.id)
    onPressAndHold: if (Theme.phone) screen.pin(row.id)
    // Deferred, because the pointer may be leaving the row by way of its control.
    Component.onDestruction: if (lastPart >= 0) screen.point(rowId, lastPart, false)
    onOverChanged: over === 0 && lastPart > 0 ? Qt.callLater(tell) : tell()

    // Before the name, or below another mark if there is room.
    PinMark {
        visible: line.row.pin >= 0 && (!line.marked || y + height <= line.height)
        y: line.label.y + Math.round(line.marked ? line.label.height + 3 : (line.label.height - height) / 2)
    }
}
