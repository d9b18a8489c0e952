import QtQuick
import Quellmar

// Marks the item with the keyboard focus.
Box {
    anchors.fill: parent
    anchors.margins: -3
    radius: 5
    line: 1.6
    border: Theme.stream
}
