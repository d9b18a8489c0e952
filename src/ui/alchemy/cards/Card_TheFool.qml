import QtQuick
import Quellmar

// He steps off the bank with his bundle, looking at the sky.
CardScene {
    id: scene
    Ink { fill: scene.dawn; path: "M0 0h100v130H0z" }
    Ink { fill: scene.sun; path: "M64 24a14 14 0 1 0 28 0 14 14 0 1 0 -28 0z" }
    Ink { fill: scene.farHill; path: "M0 84C20 70 38 74 56 84s30-8 44-6v30H0z" }
    Ink { fill: scene.water; path: "M0 98h100v32H0z" }
    Ink { stroke: scene.white; line: 1; path: "M66 106h18M74 114h18M58 122h14" }
    Ink { fill: scene.shore; path: "M0 90c20-4 40-3 58-1-2 8-10 10-13 18s-3 14-10 23H0z" }
    Ink { stroke: scene.ink; line: 3.2; path: "M46 68l-4 11 1 9M51 68l10 7 6 9" }
    Ink { stroke: scene.ink; line: 1.4; path: "M58 54 27 37" }
    Ink { fill: scene.blue; path: "M28 38c-8 3-11 13-3 15 9 1 10-9 3-15z" }
    Ink { fill: scene.lamp; path: "M44 47c3-3 8-3 10 0l4 24c-7 3-14 2-21-1z" }
    Ink { stroke: scene.lamp; line: 3.4; path: "M52 50l10 7 8-4" }
    Ink { fill: scene.skin; path: "M43.4 38a5.6 5.6 0 1 0 11.2 0 5.6 5.6 0 1 0 -11.2 0zM70 52a2 2 0 1 0 4 0 2 2 0 1 0 -4 0z" }
    Ink { fill: scene.ink; path: "M41 37c0-9 10-11 14-5z" }
    Ink { stroke: scene.blue; line: 1.5; path: "M45 30c-2-5-5-7-9-7" }
    Ink { fill: scene.white; path: "M13 78h12l2-6 3 2 5 2-1 3-4 1-1 9h-3l-1-5h-8l-1 5h-3z" }
    Ink { stroke: scene.white; line: 1.8; path: "M14 79c-3-1-4-3-4-6" }
    Ink { fill: scene.ink; path: "M29.3 76a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0z" }
}
