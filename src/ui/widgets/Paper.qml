import QtQuick
import Quellmar

// A page of the book, on the leaves beneath it.
Item {
    id: paper

    property int leaves: 2
    default property alias content: inner.data

    Repeater {
        model: paper.leaves
        Box {
            width: paper.width + (paper.leaves - index) * 2
            height: paper.height + (paper.leaves - index) * 2
            radius: 4
            line: 0.8
            color: Theme.lowerLeaf
            border: Theme.leaf
        }
    }
    Box {
        anchors.fill: parent
        radius: 4
        line: 0.8
        color: Theme.generalWhite
        border: Theme.leaf
    }
    Item { id: inner; anchors.fill: parent }
}
