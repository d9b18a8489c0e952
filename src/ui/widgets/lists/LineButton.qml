import QtQuick
import Quellmar

// A button in a LineRow.
Button {
    required property LineRow line

    function report() {}  // the line does
    function act() { part > 0 ? screen.tap(rowId, part) : screen.act(rowId) }

    screen: line.screen
    rowId: line.row.id
    selected: line.selected && part > 0 && screen.selectedPart === part  // without a part, the row is
    height: Theme.phone ? Theme.toolHeight : Math.min(24, line.height - 4)
    topInset: height < line.height ? 0 : 2  // a gap between buttons that still belongs to one of them
    bottomInset: topInset
    anchors.verticalCenter: parent.verticalCenter
    focusPolicy: line.focusPolicyInside
    Accessible.name: `${line.text}: ${text}`
}
