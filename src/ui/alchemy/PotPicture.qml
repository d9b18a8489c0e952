import QtQuick
import Quellmar

// The pot on the river bank, cut open to show how full it is. A fire burns under it when it is ready; while it
// cools it steams.
Land {
    id: land

    property real level  // 0 to 1
    property bool ready
    property bool cooling

    readonly property color iron: Theme.dark ? "#0E181D" : "#1F3235"
    // The inside is a circle of radius 41 around (180, 72), open from y = 42.
    readonly property real surface: 113 - 69 * level
    readonly property real reach: Math.sqrt(Math.max(0, 41 * 41 - (surface - 72) ** 2))

    grid: Qt.size(360, 140)

    Ink { fill: land.sky; path: "M0 0h360v140H0z" }
    Ink { fill: land.sun; path: "M284 34a15 15 0 1 0 30 0 15 15 0 1 0-30 0z" }
    Ink { fill: land.farHill; path: "M0 62C30 36 62 38 96 58s70 12 110 2 100-22 154-2v40H0z" }
    Ink { fill: land.nearHill; path: "M0 76c40-12 80-6 120 2s150-14 240-4v24H0z" }
    Ink { fill: land.water; path: "M0 86h360v44H0z" }
    Ink { stroke: land.glint; line: 1.1; path: "M40 94h30M62 103h26M270 95h36M284 104h24M250 110h14" }
    Ink { fill: land.trees; path: "M0 118c60-8 110-2 180-3s120-2 180 5v20H0z" }
    Ink { fill: land.shore; path: "M0 132c80-6 260-8 360 0v8H0z" }
    Ink { stroke: land.shore; line: 1.4; path: "M22 134c0-20 1-34 4-50M30 134c0-14 3-26 10-36M16 134c0-12-2-20-6-28M338 134c0-16-1-28-4-42M345 134c0-12 2-20 6-28" }
    Ink { stroke: land.shore; line: 4; path: "M25.3 88l1.7-9M334.7 96l-1.7-9" }
    Ink { fill: land.wall; stroke: land.shore; path: "M262 106h8v5c6 3 7 8 7 17h-22c0-9 1-14 7-17zM284 116h12v12h-12z" }
    Ink { fill: land.lamp; path: "M261 102h10v4h-10zM283 113h14v3h-14z" }
    Ink { stroke: land.iron; line: 5; path: "M152 106l-9 25M208 106l9 25" }
    Ink { shown: land.ready; fill: "#D9692F"; path: "M158 133c-10-8-6-20-12-30l34 8 34-8c-6 10-2 22-12 30z" }
    Ink { shown: land.ready; fill: "#F3CF85"; path: "M168 133c-5-4-4-9-3-13l6 5 9-9 9 9 6-5c1 4 2 9-3 13z" }
    Ink { stroke: land.iron; line: 3; path: "M162 135l36-4M162 131l36 4M137 56c-14-4-16 14-3 16M223 56c14-4 16 14 3 16" }
    Ink { fill: land.iron; path: "M146 41a46 46 0 1 0 68 0z" }
    Ink { fill: land.wall; path: "M152 42a41 41 0 1 0 56 0z" }
    Ink {
        shown: land.level > 0
        fill: "#58B4C8"
        fade: "#0F6B80"
        path: `M${180 - land.reach} ${land.surface}a41 41 0 ${land.surface < 72 ? 1 : 0} 0 ${2 * land.reach} 0z`
    }
    Ink { shown: land.level > 0.3; stroke: "#BFE0E4"; path: "M166 102a3 3 0 1 0 6 0 3 3 0 1 0-6 0zM188 106a2 2 0 1 0 4 0 2 2 0 1 0-4 0z" }
    Ink { shown: land.level > 0.5; stroke: "#BFE0E4"; path: "M190 89a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM158 86a2 2 0 1 0 4 0 2 2 0 1 0-4 0z" }
    Ink { stroke: land.lamp; line: 1.6; path: "M140 78.5h7M213 78.5h7" }  // enough for an orb
    Ink { stroke: land.iron; line: 7; path: "M143 39h74" }
    Ink { shown: land.cooling; stroke: Theme.dark ? "#9FB4B4" : "#FFFFFF"; line: 3; path: "M162 29c-6-7 6-10 0-18M180 28c-7-8 7-13 0-22M198 29c-6-7 6-10 0-18" }
}
