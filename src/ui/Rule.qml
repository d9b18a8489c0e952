import QtQuick
import Quellmar

// A drawn line, lying or standing, in whole pixels.
Rectangle {
    property real thickness: 0.8
    property bool standing: false

    implicitWidth: Theme.line(thickness)
    implicitHeight: Theme.line(thickness)
    width: standing ? implicitWidth : undefined
    height: standing ? undefined : implicitHeight
    color: Theme.grayToBlack
    antialiasing: false
}
