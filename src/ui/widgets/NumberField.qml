import QtQuick
import Quellmar

// A field for a number. It shows `value`. When the player has finished typing, it reports the text unchanged; the
// screen parses it and updates `value`. The Return key ends typing, and Escape takes back what was typed.
TextField {
    id: field

    property string value
    property int textSize: Theme.textSize
    signal entered(string text)

    // What it is, as for a Pressable, if it has a tooltip of its own. In the phone layout the first tap then selects it,
    // and the second one begins to type.
    property var screen: null
    property int rowId: -1
    property int part: 0
    readonly property bool pointed: hovered || activeFocus
    function report(pointed) { if (screen) screen.point(rowId, part, pointed) }

    text: value
    horizontalAlignment: TextInput.AlignRight
    font.family: Theme.numberFont
    // So that a long number isn't cut off in front.
    font.pixelSize: Math.max(5, Math.min(textSize, (width - leftPadding - rightPadding) * 1.7 / Math.max(1, text.length)))
    inputMethodHints: Qt.ImhFormattedNumbersOnly
    onAccepted: focus = false
    Keys.onEscapePressed: {
        text = value
        focus = false
    }
    onEditingFinished: {
        if (text !== value) entered(text.normalize("NFKC"))  // Japanese input methods write １２
        text = Qt.binding(() => value)
    }

    Pressable {
        visible: Theme.phone && field.screen !== null && !field.activeFocus
        anchors.fill: parent
        pointed: field.pointed
        focusPolicy: Qt.NoFocus
        text: field.Accessible.name
        screen: field.screen
        rowId: field.rowId
        part: field.part
        function report() { field.report(pointed) }
    }
    Connections {
        target: field.screen
        function onTypingWanted(row, part) {
            if (row === field.rowId && part === field.part) field.forceActiveFocus(Qt.TabFocusReason)
        }
    }
}
