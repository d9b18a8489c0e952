import QtQuick
import Quellmar

// A goat in the dark, and a chain that is loose enough to take off.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.lamp; path: "M12 54a38 38 0 1 0 76 0 38 38 0 1 0 -76 0z" }
    Ink { fill: scene.nightHill; path: "M0 130c4-26 22-40 50-40s46 14 50 40z" }
    Ink { fill: scene.moon; path: "M42 44C38 28 26 24 16 34 14 12 44 6 49 40zM58 44c4-16 16-20 26-10C86 12 56 6 51 40z" }
    Ink { fill: scene.ink; path: "M50 37c8 0 13 4 15 10 7-2 14 0 19 4-5 6-13 8-20 6-1 10-4 18-7 26-1 8-3 14-7 21-4-7-6-13-7-21-3-8-6-16-7-26-7 2-15 0-20-6 5-4 12-6 19-4 2-6 7-10 15-10z" }
    Ink { fill: scene.sun; path: "M39 55c5 0 7 2 8 6-5 0-7-2-8-6zM61 55c-5 0-7 2-8 6 5 0 7-2 8-6z" }
    Ink { stroke: scene.nightWater; line: 1.2; path: "M46 77l4 3 4-3M45 84c3.3 2 6.7 2 10 0" }
    Ink { stroke: scene.sun; line: 1.2; path: "M9 101.4a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM18 109.1a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM27 114.6a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM36 117.9a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM45 119a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM54 117.9a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM63 114.6a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM72 109.1a5 3 0 1 0 10 0 5 3 0 1 0 -10 0zM81 101.4a5 3 0 1 0 10 0 5 3 0 1 0 -10 0z" }
}
