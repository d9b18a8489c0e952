import QtQuick
import Quellmar

// The caption of a list's column, in the list's heading.
Label {
    height: 24
    font.pixelSize: Theme.noteSize
    color: Theme.faded
}
