import QtQuick
import Quellmar

// A switch in a LineRow. It follows the row, so a click changes it only by way of the screen.
Toggle {
    required property LineRow line

    function report() {}  // the line does
    function act() { part > 0 ? screen.tap(rowId, part) : screen.act(rowId) }

    screen: line.screen
    rowId: line.row.id
    selected: line.selected && part > 0 && screen.selectedPart === part  // without a part, the row is
    anchors.verticalCenter: parent.verticalCenter
    focusPolicy: line.focusPolicyInside
    Accessible.name: line.text
}
