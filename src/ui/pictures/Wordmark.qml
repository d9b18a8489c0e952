import QtQuick
import Quellmar

// The game's name. The Q is an O whose tail runs off as the river.
Item {
    implicitWidth: 560
    implicitHeight: 176
    Accessible.role: Accessible.Heading
    Accessible.name: "Quellmar"

    Text {
        y: 144 - baselineOffset
        text: "Ouellmar"
        font { family: "Noto Serif Display"; pixelSize: 118; letterSpacing: 1 }
        color: Theme.clothInk
        renderTypeQuality: Text.VeryHighRenderTypeQuality  // else the thinnest lines have gaps
        Accessible.ignored: true
    }
    Picture {
        anchors.fill: parent
        grid: Qt.size(560, 176)
        Ink { fill: Theme.stream; path: "M27 113C43 108 56 121 68 137c13 17 30 23 56 22 52-2 96-11 152-8 58 3 92 11 142 10 42-1 66-9 112-7-36 3-58 13-108 15-54 2-92-8-148-10-54-2-98 8-150 9-32 0-50-6-64-24C49 128 41 116 27 113z" }
    }
    Bird { x: 211; y: 6; width: 62; height: 62 }
}
