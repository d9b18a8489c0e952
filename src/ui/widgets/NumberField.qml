import QtQuick
import Quellmar

// A number to type in. It shows `value`; what was typed is reported when the player is done, as it stands:
// the screen's model reads it, and what it makes of it comes back as `value`.
TextField {
    id: field

    property string value
    signal entered(string text)

    text: value
    horizontalAlignment: TextInput.AlignRight
    font.family: Theme.numberFont
    inputMethodHints: Qt.ImhFormattedNumbersOnly
    onEditingFinished: {
        if (text !== value) entered(text)
        text = Qt.binding(() => value)
    }
}
