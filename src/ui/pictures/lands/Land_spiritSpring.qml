import QtQuick
import Quellmar

// Second Spring: water that comes out of a stone, and nobody says where the first is.
Land {
    id: land
    Ink { fill: land.sun; path: "M60 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 24c26-12 54-12 82-4s72 4 108-6v38H0z" }
    Ink { fill: land.nearHill; path: "M0 32c22-8 46-9 70-4h50c22-6 46-5 70 2v22H0z" }
    Ink { fill: land.trees; path: "M14 33c0-7 4-11 6-14 3 3 6 8 6 14zM30 32c0-5 3-8 5-11 2 3 5 6 5 11zM150 31c0-7 4-11 6-14 3 3 6 8 6 14zM166 33c0-5 3-8 5-11 2 3 5 6 5 11z" }
    Ink { fill: land.shore; path: "M70 34c-2-12 4-20 12-22 4-4 16-4 22 1 8 3 12 10 10 21z" }
    Ink { fill: land.water; path: "M88 34c-2-8 0-13 5-13s7 5 5 13c16 1 34 6 40 18H48c4-11 22-17 40-18z" }
    Ink { stroke: land.glint; line: 0.9; path: "M91 27v6M94 25v9M62 47h18M96 43h20M84 49h26M74 41h10" }
    Ink { fill: land.shore; path: "M120 34l6-6 6 6v6h-12z" }
    Ink { fill: land.lamp; path: "M124.500 33h3v3.500h-3z" }
}
