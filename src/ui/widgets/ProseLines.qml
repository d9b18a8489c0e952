import QtQuick
import Quellmar

// A text with figures that keep changing. Each line is laid out by itself, so that a new figure costs one line and not
// the whole text. The lines must have gone through ProseLines or TableLines (Markup.h).
Column {
    id: all

    property var lines: []
    property real textSize: Theme.smallSize
    property real lineHeight: 1.1
    property color color: Theme.generalBlack

    Repeater {
        model: all.lines.length  // not the lines, which would replace all items with each figure
        Prose {
            required property int index
            width: all.width
            text: all.lines[index] ?? ""
            font.family: Theme.textFont
            font.pixelSize: all.textSize
            lineHeight: all.lineHeight
            color: all.color
        }
    }
}
