import QtQuick
import Quellmar

// Eaves: eleven houses under one long roof, and a twelfth where it leaks.
Land {
    id: land
    Ink { fill: land.sun; path: "M44 13a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 23c22-9 40-10 58-4s34 5 52-1 34-9 50-4 22 5 30 4v30H0z" }
    Ink { fill: land.nearHill; path: "M0 32c24-8 50-8 78-4s70 2 112-4v24H0z" }
    Ink { fill: land.trees; path: "M14 33c0-6 3-9 5-12 2 3 5 6 5 12zM24 34c0-4 2-7 4-9 2 2 4 5 4 9z" }
    // the roof, its houses, the gap in the last slates
    Ink { fill: land.wall; path: "M52 29h116v11H52z" }
    Ink { fill: land.shore; path: "M46 30l10-11h108l10 11z" }
    Ink { fill: land.sky; path: "M160 19l3 4-2 3 3 3-1-4 2-3-1-3z" }
    Ink { fill: land.shore; path: "M70 19v-5h3v5zM112 19v-5h3v5zM148 19v-5h3v5z" }
    Ink { stroke: land.shore; line: 0.7; path: "M62.500 30v10M73 30v10M83.500 30v10M94 30v10M104.500 30v10M115 30v10M125.500 30v10M136 30v10M146.500 30v10M157 30v10" }
    Ink { fill: land.trees; path: "M55.500 33h3v7h-3zM66 33h3v7h-3zM76.500 33h3v7h-3zM87 33h3v7h-3zM108 33h3v7h-3zM118.500 33h3v7h-3zM129 33h3v7h-3zM139.500 33h3v7h-3zM150 33h3v7h-3zM160.500 33h3v7h-3z" }
    Ink { fill: land.lamp; path: "M97.500 32.500h3.500v3.500h-3.500z" }
    // the brook before the doors, with a plank over it
    Ink { fill: land.water; path: "M0 42c30-3 60-1 92-1s66 2 98-1v9H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M14 45h20M58 44.500h14M120 45h24M160 44h16M92 47h16" }
    Ink { fill: land.shore; path: "M96 39.500h6l3 10h-12z" }
    Ink { fill: land.shore; path: "M0 49c20-4 40-3 62-1s60 1 128-2v6H0z" }
    Ink { stroke: land.shore; line: 1; path: "M8 49l1-9M11 49l2-7M180 48l-1-8M184 48l1-6" }
}
