import QtQuick
import Quellmar

// What the keyboard would press.
Box {
    anchors.fill: parent
    anchors.margins: -3
    radius: 5
    line: 1.6
    border: Theme.stream
}
