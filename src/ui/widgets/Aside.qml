import QtQuick
import Quellmar

// A text that stands back behind the rest: smaller and faded.
Label {
    font.pixelSize: Theme.smallSize
    color: Theme.faded
}
