import QtQuick
import Quellmar

// The background of a page, drawn as paper on top of `leaves` more sheets.
Item {
    id: paper

    property int leaves: 2
    default property alias content: inner.data

    Box {
        width: paper.width + paper.leaves * 2
        height: paper.height + paper.leaves * 2
        radius: 4
        line: 0.8
        color: Theme.generalWhite
        border: Theme.leaf
        leaves: paper.leaves
        leaf: Theme.lowerLeaf
    }
    Item { id: inner; anchors.fill: parent }
}
