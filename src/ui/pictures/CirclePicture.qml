import QtQuick
import Quellmar

// The picture of the dark ritual: a basin with a drain, two dents in the stone before it, and a lamp. The water shows
// how far the ritual is ready.
Picture {
    id: cave

    property real water: 0  // 0 to 1
    readonly property color wall: Theme.dark ? "#223B45" : "#AECAC4"
    readonly property color rock: Theme.dark ? "#1B3039" : "#8FB3AC"
    readonly property color floor: Theme.dark ? "#294450" : "#C5DAD4"
    readonly property color stone: Theme.dark ? "#16262D" : "#4F7A74"
    readonly property color sky: Theme.dark ? "#1D313B" : "#E4EFEA"
    readonly property color hill: Theme.dark ? "#294450" : "#C5DAD4"
    readonly property color sun: Theme.dark ? "#E8E2C8" : "#F6DDA6"
    readonly property color stream: Theme.dark ? "#3E6672" : "#BFE0E4"
    readonly property color glint: Theme.dark ? "#5D8792" : "#F4FBFB"
    readonly property color lamp: Theme.dark ? "#F4A077" : "#D9692F"

    Behavior on water { enabled: !Theme.still; NumberAnimation { duration: 600; easing.type: Easing.InQuad } }

    implicitWidth: 340
    implicitHeight: 84
    grid: Qt.size(340, 84)
    radius: 2

    Ink { fill: cave.wall; path: "M0 0H340V84H0z" }
    Ink { fill: cave.rock; path: "M0 0H340V9c-14 3-22 12-30 9s-18-9-34-6-30 12-48 6-40-9-58-5-36 11-56 5-32-8-50-2-28 15-42 10-16 2-22 8z" }
    // the way out
    Ink { fill: cave.sky; path: "M268 50V34c0-12 9-19 21-19s21 7 21 19v16z" }
    Ink { fill: cave.sun; path: "M302 29a5 5 0 1 1-10 0 5 5 0 0 1 10 0z" }
    Ink { fill: cave.hill; path: "M268 42c8-6 16-6 24-3s12 0 18-3v14h-42z" }
    Ink { fill: cave.floor; path: "M0 50c60-5 120-3 180-2s110 1 160 1v35H0z" }
    // the lamp
    Ink { stroke: cave.stone; line: 1.2; path: "M42 47c0-7 10-7 10 0" }
    Ink { fill: cave.stone; path: "M39 47h16v3H39zM39 62h16v3H39zM39 50h2v12h-2zM53 50h2v12h-2z" }
    Ink { fill: cave.lamp; path: "M43.500 51.500h7v9h-7z" }
    // the circle
    Ink { fill: cave.stone; path: "M72 60a98 17 0 1 0 196 0a98 17 0 1 0 -196 0z" }
    Ink { fill: cave.rock; path: "M82 60a88 13.500 0 1 0 176 0a88 13.500 0 1 0 -176 0z" }
    Ink { fill: cave.stone; path: "M163 60a7 2 0 1 0 14 0a7 2 0 1 0 -14 0z" }
    Picture {
        visible: cave.water > 0
        width: parent.width * 176 / 340 * cave.water
        height: parent.height * 27 / 84 * cave.water
        x: parent.width / 2 - width / 2
        y: parent.height * 60 / 84 - height / 2
        grid: Qt.size(176, 27)
        Ink { fill: cave.stream; path: "M0 13.500a88 13.500 0 1 0 176 0a88 13.500 0 1 0 -176 0z" }
        Ink { stroke: cave.glint; line: 1; path: "M40 9h30M92 7h18M60 18h44M118 15h22" }
    }
    // where the knees go
    Ink { fill: cave.rock; path: "M144 80a9 2.500 0 1 0 18 0a9 2.500 0 1 0 -18 0zM178 80a9 2.500 0 1 0 18 0a9 2.500 0 1 0 -18 0z" }

    Box { anchors.fill: parent; radius: 2; border: Theme.blackGray }
}
