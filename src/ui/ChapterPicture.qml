import QtQuick
import Quellmar

// The picture beside the place's name: the ferry landing, with one lit window.
Picture {
    id: land

    readonly property color sky: Theme.dark ? "#1D313B" : "#E4EFEA"
    readonly property color farHill: Theme.dark ? "#294450" : "#C5DAD4"
    readonly property color nearHill: Theme.dark ? "#223B45" : "#AECAC4"
    readonly property color trees: Theme.dark ? "#1B3039" : "#8FB3AC"
    readonly property color water: Theme.dark ? "#3E6672" : "#BFE0E4"
    readonly property color shore: Theme.dark ? "#16262D" : "#4F7A74"
    readonly property color sun: Theme.dark ? "#E8E2C8" : "#F6DDA6"
    readonly property color lamp: Theme.dark ? "#F4A077" : "#D9692F"
    readonly property color glint: Theme.dark ? "#5D8792" : "#F4FBFB"

    implicitWidth: 192
    implicitHeight: 54
    grid: Qt.size(190, 52)
    radius: 2

    Ink { fill: land.sky; path: "M0 0H190V52H0z" }
    Ink { fill: land.sun; path: "M131 14a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 24C18 14 34 12 50 18s28 6 44 1 30-9 48-3 32 4 48-3v30H0z" }
    Ink { fill: land.nearHill; path: "M0 29c20-6 40-5 58-1s40 4 62-1 46-5 70 1v10H0z" }
    // far bank trees + hut
    Ink { stroke: land.shore; line: 0.8; path: "M22 26C60 33 118 36 178 33" }
    Ink { fill: land.trees; path: "M136 32c1-4 4-5 6-4 1-4 6-5 8-1 3-1 5 1 5 5zM20 32c0-5 3-8 5-10 2 2 5 5 5 10zM30 32c0-4 2-6 4-8 2 2 4 4 4 8z" }
    Ink { fill: land.shore; path: "M158 32v-6l6.5-5.5 6.5 5.5v6z" }
    Ink { fill: land.lamp; path: "M163 26.5h3.2v3.2h-3.2z" }
    // river
    Ink { fill: land.water; path: "M0 32H190V47H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M14 36h22M60 35h12M112 37h26M150 40h20M40 42h16M118 44h18" }
    // rope, posts, boat
    Ink { stroke: land.shore; line: 1.8; path: "M22 39V25" }
    Ink { fill: land.shore; path: "M74 38h32l-4 5H78z" }
    Ink { fill: land.shore; path: "M88 38c0-3 .5-5 2.5-5.5a1.8 1.8 0 1 1 1.6 0c2 .5 2.5 2.5 2.5 5.5z" }
    Ink { stroke: land.shore; line: 0.8; path: "M91 35 94 31.8" }
    // near bank
    Ink { fill: land.shore; path: "M0 43c12-4 26-4 36 0s22 5 40 5 60-1 80-1 26-3 34-5v10H0z" }
    Ink { stroke: land.shore; line: 1; path: "M6 44V34M9 44l1-12M12 44l3-8M182 46l1-9M185 46l3-7" }
    Ink { stroke: land.shore; line: 2.2; path: "M6 33v-3M10 31.5l.3-3M183 36.5l.3-2.5" }

    Box { anchors.fill: parent; radius: 2; border: Theme.blackGray }
}
