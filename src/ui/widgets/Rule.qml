import QtQuick
import Quellmar

// A horizontal or vertical line, aligned to whole pixels.
Box {
    property real thickness: 0.8
    property bool standing: false

    implicitWidth: Theme.line(thickness)
    implicitHeight: Theme.line(thickness)
    color: Theme.grayToBlack
}
