import QtQuick
import Quellmar

// The button that performs a ritual. Its tooltip explains the consequences.
Button {
    required screen

    width: Math.max(140, implicitWidth)
    height: Theme.phone ? 42 : 32
    font.pixelSize: Theme.phone ? 16 : 13
}
