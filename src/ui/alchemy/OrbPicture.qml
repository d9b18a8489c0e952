import QtQuick
import Quellmar

// A glass ball with the sign of its colour and, if given, its rank. An empty place is a hollow.
Picture {
    id: orb

    property alias colour: paint.name
    property string rank
    readonly property bool empty: !paint.look.sign
    readonly property string ball: "M1 30a29 29 0 1 0 58 0 29 29 0 1 0-58 0z"

    height: width
    grid: Qt.size(60, 60)

    OrbColour { id: paint }
    Ink { shown: orb.empty; fill: Theme.dark ? "#30000000" : "#1A4F7A74"; stroke: Theme.emptySlot; line: 0.8; path: "M8 30a22 22 0 1 0 44 0 22 22 0 1 0-44 0z" }
    Ink { fill: paint.look.light; fade: paint.look.deep; path: orb.ball }
    Ink { shown: !orb.empty; fill: "#22000000"; path: "M54 14A29 29 0 1 1 8 49C30 58 58 42 54 14z" }
    Ink { shown: !orb.empty; stroke: "#B0FFFFFF"; line: 2.6; path: "M8.5 25c1-6 5-11.5 10.5-14.5" }
    Icon {
        x: (orb.width - size) / 2
        y: orb.rank ? orb.height * 0.15 : x
        size: orb.width * (orb.rank ? 0.38 : 0.56)
        name: paint.look.sign
        color: paint.look.ink
    }
    Label {
        x: orb.width * 0.14
        y: orb.height * 0.52
        width: orb.width - 2 * x
        height: orb.height * 0.3
        text: orb.rank
        horizontalAlignment: Text.AlignHCenter
        font { family: "Noto Serif"; bold: true; pixelSize: Math.max(1, Math.round(orb.width / 4)) }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 8
        color: paint.look.ink
    }
}
