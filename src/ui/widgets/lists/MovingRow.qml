import QtQuick

// Wraps a row of a LineList that can be dragged (see Grip), so that it keeps the focus when it moves.
FocusScope {
    id: place

    required property var row
    required property int index
    readonly property var view: ListView.view
    readonly property Item line: children[0]
    readonly property int at: line.at
    readonly property int focusPolicyInside: activeFocus ? Qt.TabFocus : view.focusPolicy(index)

    function take(control) { line.take(control) }

    width: line.width
    height: line.height
}
