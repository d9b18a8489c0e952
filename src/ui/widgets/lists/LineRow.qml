import QtQuick
import Quellmar

// A row of a LineList with controls of its own, in the order in which they stand. It tells the list's screen
// what the player does. Where the screen has `parts`, each control has an id too: the row's, plus its number.
ListRow {
    id: line

    required property var row
    required property int index
    property var view: ListView.view
    property var controls: []  // each knows whether it is `pointed` at
    property bool held: false  // by its grip
    property int focusPolicyInside: view.focusPolicy(index)

    readonly property var screen: view.screen
    readonly property int thing: row.id * (screen.parts ?? 1)
    readonly property int at: controls.findIndex(control => control.activeFocus)
    // What the pointer or the focus rests on: 0 for the row itself, then the controls
    readonly property int part: controls.findIndex(control => control.pointed) + 1 || (hovered || visualFocus ? 0 : -1)
    property int lastPart: -1

    function take(control) {
        const wanted = controls[Math.max(0, control)]
        const taken = wanted.visible ? wanted : controls.find(each => each.visible) ?? line
        taken.forceActiveFocus(Qt.TabFocusReason)
    }

    function report() {
        if (part === lastPart) return
        screen.point(thing + (screen.parts ? (part < 0 ? lastPart : part) : 0), part >= 0 && !held)
        lastPart = part
    }

    width: view.rowWidth
    text: row.name
    striped: row.striped
    selected: held || screen.selected === thing
    // On the phone most controls are commands of the row.
    focusPolicy: Theme.phone && !controls.some(control => control.visible) ? focusPolicyInside & Qt.TabFocus
                                                                           : Qt.NoFocus
    onClicked: if (Theme.phone) screen.tap(thing)
    onRightClicked: screen.pin(thing)
    onPressAndHold: if (Theme.phone) screen.pin(thing)
    // From a control the pointer comes back to the row also when it is on its way out of it.
    onPartChanged: part === 0 && lastPart > 0 ? Qt.callLater(report) : report()
}
