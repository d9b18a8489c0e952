import QtQuick
import Quellmar

// The scales hang from a sword: a fish against a feather.
CardScene {
    id: scene
    Ink { fill: scene.dawn; path: "M0 0h100v130H0z" }
    Ink { fill: scene.water; path: "M8 58a42 42 0 1 0 84 0 42 42 0 1 0 -84 0z" }
    Ink { fill: scene.nearHill; path: "M0 108h100v22H0z" }
    Ink { fill: scene.shore; path: "M34 106h32v7h8v8H26v-8h8z" }
    Ink { fill: scene.white; path: "M46 36h8v70h-8z" }
    Ink { stroke: scene.shore; line: 0.9; path: "M46 36v70M54 36v70M50 42v60" }
    Ink { fill: scene.ink; path: "M48 16h4v17h-4z" }
    Ink { fill: scene.lamp; path: "M46 14a4 4 0 1 0 8 0 4 4 0 1 0 -8 0z" }
    Ink { stroke: scene.ink; line: 3; path: "M22 37c10-5 46-5 56 0" }
    Ink { stroke: scene.ink; line: 0.8; path: "M22 37 9 76M22 37l13 39M78 37 65 76M78 37l13 39" }
    Ink { fill: scene.lamp; path: "M7 76h30c-2 12-28 12-30 0zM63 76h30c-2 12-28 12-30 0z" }
    Ink { fill: scene.blue; path: "M12 71c5-6 12-5 16-1l4-4v10l-4-4c-4 5-11 5-16-1z" }
    Ink { fill: scene.white; path: "M71 75c0-9 5-15 14-18 0 10-5 16-14 18z" }
    Ink { stroke: scene.shore; line: 0.7; path: "M70 76l11-14" }
    Ink { fill: scene.white; path: "M15.2 70.5a0.8 0.8 0 1 0 1.6 0 0.8 0.8 0 1 0 -1.6 0z" }
}
