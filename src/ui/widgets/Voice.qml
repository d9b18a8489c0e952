import QtQuick
import Quellmar

// A line in the type in which the game speaks.
Label {
    font.family: Theme.voiceFont
    font.pixelSize: Theme.voiceSize
}
