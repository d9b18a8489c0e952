import QtQuick
import Quellmar

// Old Stones: older than the map that says so.
Land {
    id: land
    Ink { fill: land.sun; path: "M148 14a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 28c30-10 60-12 96-8s62 0 94-4v36H0z" }
    Ink { fill: land.nearHill; path: "M0 40c30-14 62-18 96-16s66 8 94 14v14H0z" }
    Ink { fill: land.shore; path: "M50 32l1-16 8-1 1 15zM72 28l1-18h8l1 17zM48 13l38-6 1 5-39 5zM102 27l1-14 9 1-1 14zM124 31l2-12 8 2-1 12zM88 27l1-6 7 1-1 5z" }
    Ink { fill: land.water; path: "M0 48c40-6 80-2 110-4s50-4 80-1v9H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M20 49h18M70 47h14M120 47h22" }
    Ink { fill: land.shore; path: "M28 43l5-5 5 5v5H28z" }
    Ink { fill: land.lamp; path: "M31.500 42.500h3v3h-3z" }
}
