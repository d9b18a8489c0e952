import QtQuick
import Quellmar

// Any short text. Texts of the game come from C++, which turns their tags into what is shown here.
Text {
    color: Theme.generalBlack
    font.family: Theme.textFont
    font.pixelSize: Theme.textSize
    elide: Text.ElideRight
    verticalAlignment: Text.AlignVCenter
}
