import QtQuick
import Quellmar

// The picture of the dark ritual: a basin with a drain, two dents in the stone before it, and a lamp. The water shows
// how far the ritual is ready.
Land {
    id: cave

    property real fullness: 0  // 0 to 1

    Behavior on fullness { enabled: !Theme.still; NumberAnimation { duration: 600; easing.type: Easing.InQuad } }

    implicitWidth: 340
    implicitHeight: 84
    grid: Qt.size(340, 84)

    Ink { fill: cave.nearHill; path: "M0 0H340V84H0z" }
    Ink { fill: cave.trees; path: "M0 0H340V9c-14 3-22 12-30 9s-18-9-34-6-30 12-48 6-40-9-58-5-36 11-56 5-32-8-50-2-28 15-42 10-16 2-22 8z" }
    // the way out
    Ink { fill: cave.sky; path: "M268 50V34c0-12 9-19 21-19s21 7 21 19v16z" }
    Ink { fill: cave.sun; path: "M302 29a5 5 0 1 1-10 0 5 5 0 0 1 10 0z" }
    Ink { fill: cave.farHill; path: "M268 42c8-6 16-6 24-3s12 0 18-3v14h-42z" }
    Ink { fill: cave.farHill; path: "M0 50c60-5 120-3 180-2s110 1 160 1v35H0z" }
    // the lamp
    Ink { stroke: cave.shore; line: 1.2; path: "M42 47c0-7 10-7 10 0" }
    Ink { fill: cave.shore; path: "M39 47h16v3H39zM39 62h16v3H39zM39 50h2v12h-2zM53 50h2v12h-2z" }
    Ink { fill: cave.lamp; path: "M43.500 51.500h7v9h-7z" }
    // the circle
    Ink { fill: cave.shore; path: "M72 60a98 17 0 1 0 196 0a98 17 0 1 0 -196 0z" }
    Ink { fill: cave.trees; path: "M82 60a88 13.500 0 1 0 176 0a88 13.500 0 1 0 -176 0z" }
    Ink { fill: cave.shore; path: "M163 60a7 2 0 1 0 14 0a7 2 0 1 0 -14 0z" }
    Picture {
        visible: cave.fullness > 0
        width: parent.width * 176 / 340 * cave.fullness
        height: parent.height * 27 / 84 * cave.fullness
        x: parent.width / 2 - width / 2
        y: parent.height * 60 / 84 - height / 2
        grid: Qt.size(176, 27)
        Ink { fill: cave.water; path: "M0 13.500a88 13.500 0 1 0 176 0a88 13.500 0 1 0 -176 0z" }
        Ink { stroke: cave.glint; line: 1; path: "M40 9h30M92 7h18M60 18h44M118 15h22" }
    }
    // where the knees go
    Ink { fill: cave.trees; path: "M144 80a9 2.500 0 1 0 18 0a9 2.500 0 1 0 -18 0zM178 80a9 2.500 0 1 0 18 0a9 2.500 0 1 0 -18 0z" }
}
