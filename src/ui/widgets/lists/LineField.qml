import QtQuick
import Quellmar

// A number in a LineRow. Without a `part` of its own, the row explains it.
NumberField {
    required property LineRow line

    function report() {}  // the line does

    screen: part > 0 ? line.screen : null
    rowId: line.row.id
    activeFocusOnTab: activeFocus || line.focusPolicyInside === Qt.TabFocus
    anchors.verticalCenter: parent.verticalCenter
    leftPadding: 4
    rightPadding: 6
    Accessible.name: line.text
}
