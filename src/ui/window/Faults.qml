import QtQuick
import Quellmar

// Why the game can't begin. The words can be copied.
Rectangle {
    property string heading
    property string faults

    color: Theme.cloth

    Paper {
        anchors { fill: parent; margins: 28 }

        Label {
            id: title
            x: 26
            y: 20
            width: parent.width - 2 * x
            text: heading
            font.family: Theme.placeFont
            font.pixelSize: Theme.placeSize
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
                text: faults
                color: Theme.generalBlack
                selectionColor: Theme.stream
                font.family: Theme.textFont
                font.pixelSize: 14
            }
        }
    }
}
