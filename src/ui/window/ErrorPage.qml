import QtQuick
import Quellmar

// Says why the game can't start, in text that can be copied.
Rectangle {
    property string heading
    property string errors

    color: Theme.cloth

    Paper {
        anchors { fill: parent; margins: 28 }

        Headline {
            id: title
            x: 26
            y: 20
            width: parent.width - 2 * x
            text: heading
        }
        ScrollArea {
            id: area
            anchors { fill: parent; leftMargin: 26; rightMargin: 12; topMargin: 64; bottomMargin: 20 }
            contentHeight: words.height
            TextEdit {
                id: words
                objectName: "words"
                width: area.width - 14
                readOnly: true
                selectByMouse: true
                wrapMode: Text.Wrap
                text: errors
                color: Theme.generalBlack
                selectionColor: Theme.stream
                font.family: Theme.textFont
                font.pixelSize: 14
            }
        }
    }
}
