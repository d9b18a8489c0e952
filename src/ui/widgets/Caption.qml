import QtQuick
import Quellmar

// In a heading, over a column of its list.
Label {
    height: 24
    font.pixelSize: Theme.noteSize
    color: Theme.faded
}
