import QtQuick
import Quellmar

// Begins a ritual. What there is to know before, its tooltip says.
Button {
    required property var screen

    width: Math.max(140, implicitWidth)
    height: Theme.phone ? 42 : 32
    font.pixelSize: Theme.phone ? 16 : 13
    onClicked: screen.tap(screen.ids.Whole)
    onPointedChanged: screen.point(screen.ids.Whole, pointed)
}
