import QtQuick
import Quellmar

// The name of a place or a window, and what else stands in the largest type.
Label {
    font.family: Theme.placeFont
    font.pixelSize: Theme.placeSize
}
