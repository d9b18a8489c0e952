import QtQuick
import Quellmar

// The button that performs a ritual. Its tooltip explains the consequences.
Button {
    required property var screen

    width: Math.max(140, implicitWidth)
    height: Theme.phone ? 42 : 32
    font.pixelSize: Theme.phone ? 16 : 13
    onClicked: screen.tap(-1, screen.ids.Whole)
    onPointedChanged: screen.point(-1, screen.ids.Whole, pointed)
}
