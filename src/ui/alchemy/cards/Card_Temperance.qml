import QtQuick
import Quellmar

// Water passes from jug to jug, and none is spilt.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.sun; path: "M59 30a15 15 0 1 0 30 0 15 15 0 1 0 -30 0z" }
    Ink { fill: scene.farHill; path: "M0 92l22-18 18 12 26-22 34 28v20H0z" }
    Ink { fill: scene.water; path: "M0 104h100v26H0z" }
    Ink { stroke: scene.white; line: 1; path: "M26 112h14M30 122h22" }
    Ink { fill: scene.shore; path: "M48 130c0-12 8-19 22-19s24 4 30 9v10z" }
    Ink { fill: scene.blue; path: "M39 41c24 0 34 12 34 37h-8c0-18-6-26-29-27z" }
    Ink { stroke: scene.water; line: 1; path: "M43 46c16 1 24 8 26 24" }
    Ink { stroke: scene.lamp; line: 2.2; path: "M18 25c6-10 18-4 17 10" }
    Ink { fill: scene.lamp; path: "M9 28c8-8 20-2 23 7l11 1-6 19-8-7C16 54 0 42 9 28z" }
    Ink { stroke: scene.dawn; line: 1.6; path: "M21 28l-6 18" }
    Ink { stroke: scene.white; line: 2.2; path: "M77 83c12-2 12 14 4 16" }
    Ink { fill: scene.white; path: "M58 76h22l-4 9c10 6 10 20 1 28H61c-9-8-9-22 1-28z" }
    Ink { stroke: scene.blue; line: 1.4; path: "M56 98c2.1-2.7 4.3-2.7 6.5 0 2.1 2.7 4.3 2.7 6.5 0 2.1-2.7 4.3-2.7 6.5 0 2.1 2.7 4.3 2.7 6.5 0" }
    Ink { stroke: scene.shore; line: 1.1; path: "M10 130C10 118 11 110 13 100M15 130c0-8 2-14 6-20M7 130c0-6-1-11-3-16" }
    Ink { stroke: scene.shore; line: 3; path: "M12.4 103l1-6" }
    Ink { fill: scene.sun; path: "M21 103.5 22.7 107 24.9 110.2 21 110 17.1 110.2 19.3 107zM4 108.5 5.4 111.2 7 113.8 4 113.6 1 113.8 2.6 111.2z" }
}
