import QtQuick
import Quellmar

// One hand up, one down, and his tools on the table.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.sun; path: "M14 52a36 36 0 1 0 72 0 36 36 0 1 0 -72 0z" }
    Ink { fill: scene.nearHill; path: "M0 104h100v26H0z" }
    Ink { stroke: scene.ink; line: 1.5; path: "M50 20c-4-5-10-4-10 0s6 5 10 0 10-4 10 0-6 5-10 0z" }
    Ink { fill: scene.lamp; path: "M42 46h16c6 14 8 34 9 50H33c1-16 3-36 9-50z" }
    Ink { fill: scene.white; path: "M46 46h8l2 50H44z" }
    Ink { stroke: scene.lamp; line: 5; path: "M42 50 30 44l-3-11M58 50l11 11 4 9" }
    Ink { stroke: scene.ink; line: 1.6; path: "M25 17l3 20" }
    Ink { fill: scene.skin; path: "M43.5 38a6.5 6.5 0 1 0 13 0 6.5 6.5 0 1 0 -13 0zM24.5 30a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0 -5 0zM71.5 73a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0 -5 0z" }
    Ink { fill: scene.ink; path: "M43 38c-1-11 15-11 14 0-3-5-11-5-14 0z" }
    Ink { fill: scene.shore; path: "M10 94h80v6H10zM17 100h4v24h-4zM79 100h4v24h-4z" }
    Ink { fill: scene.blue; path: "M17 80h14c0 6-3 8-6 9v3h3v2h-8v-2h3v-3c-3-1-6-3-6-9z" }
    Ink { fill: scene.blue; path: "M70 87a7 7 0 1 0 14 0 7 7 0 1 0 -14 0z" }
    Ink { fill: scene.sun; path: "M77 82.2 78.2 85.4 81.6 85.5 78.9 87.6 79.8 90.9 77 89 74.2 90.9 75.1 87.6 72.4 85.5 75.8 85.4z" }
    Ink { fill: scene.blue; path: "M36 100h28v14l-14 6-14-6z" }
}
