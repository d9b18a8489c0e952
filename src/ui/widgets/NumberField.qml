import QtQuick
import Quellmar

// A field for a number. It shows `value`. When the player has finished typing, it reports the text unchanged; the
// screen parses it and updates `value`. The Return key ends typing, and Escape takes back what was typed.
TextField {
    id: field

    property string value
    signal entered(string text)

    text: value
    horizontalAlignment: TextInput.AlignRight
    font.family: Theme.numberFont
    inputMethodHints: Qt.ImhFormattedNumbersOnly
    onAccepted: focus = false
    Keys.onEscapePressed: {
        text = value
        focus = false
    }
    onEditingFinished: {
        if (text !== value) entered(text)
        text = Qt.binding(() => value)
    }
}
