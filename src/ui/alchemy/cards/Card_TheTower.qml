import QtQuick
import Quellmar

// Lightning takes the top off.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.nightHill; path: "M0 0h100v22c-6 10-16 8-20 3-8 8-18 4-22-2-10 8-24 6-28-2C22 32 6 32 0 24z" }
    Ink { stroke: scene.nightWater; line: 0.9; path: "M14 44l-4 10M22 66l-4 10M10 82l-4 10M88 56l-4 10M80 78l-4 10M92 88l-4 10" }
    Ink { fill: scene.lamp; path: "M38 50c-6-10 0-14 1-22 4 4 5 7 5 10 3-5 4-10 3-16 10 8 18 16 15 28z" }
    Ink { fill: scene.sun; path: "M45 50c-2-6 3-8 5-14 4 5 7 8 6 14z" }
    Ink { fill: scene.moon; path: "M36 46l7 5 5-5 6 7 10-7 3 66H33z" }
    Ink { fill: scene.nearHill; path: "M57 51l7-5 3 66h-9z" }
    Ink { stroke: scene.night; line: 1; path: "M54 53l-4 9 5 5-3 8" }
    Ink { fill: scene.night; path: "M44 112V99c0-7 10-7 10 0v13zM41 64h5v9h-5z" }
    Ink { fill: scene.lamp; path: "M47 80h5v9h-5z" }
    Ink { fill: scene.moon; path: "M12 28l4-3 3 4 4-3-3-4 4-3 3 4 4-3 5 8-17 13zM72 60l5 2-2 5-5-2zM24 54l4-1 1 4-4 1z" }
    Ink { fill: scene.sun; path: "M92 0 74 20l7 2-21 24 32-27-8-2 16-17z" }
    Ink { fill: scene.shore; path: "M10 130l16-18 8-3h34l10 8 14 13z" }
}
