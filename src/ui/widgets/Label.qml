import QtQuick
import Quellmar

// A short text. Texts of the game must have gone through LabelText (Markup.h).
Text {
    color: Theme.generalBlack
    font.family: Theme.textFont
    font.pixelSize: Theme.textSize
    elide: Text.ElideRight
    verticalAlignment: Text.AlignVCenter
}
