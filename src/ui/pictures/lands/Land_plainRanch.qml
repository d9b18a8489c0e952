import QtQuick
import Quellmar

// Flat Farm: tomorrow's weather, and next week's cow.
Land {
    id: land
    Ink { fill: land.sun; path: "M104 30a9 9 0 1 1-18 0 9 9 0 0 1 18 0z" }
    Ink { fill: land.wall; path: "M18 12c4-4 9-3 11 0 4-2 8 0 8 3H14c0-2 2-3 4-3zM146 8c3-3 8-2 10 1 4-1 7 1 7 3h-22c0-2 2-4 5-4z" }
    Ink { fill: land.farHill; path: "M0 30h190v22H0z" }
    Ink { fill: land.nearHill; path: "M0 34c60-2 130-2 190 0v18H0z" }
    Ink { fill: land.water; path: "M70 34c20 3 50 2 60 5s-30 5-20 13h26c-14-8 30-8 20-14s-50-2-60-4z" }
    // the barn
    Ink { fill: land.shore; path: "M30 35V24l4-5h14l4 5v11z" }
    Ink { fill: land.lamp; path: "M39 25h4v4h-4z" }
    Ink { fill: land.shore; path: "M57 35v-9a3 3 0 0 1 6 0v9z" }
    // the cow
    Ink { fill: land.shore; path: "M142 36c0-2 2-3 4-3h12c1-2 3-3 5-2l2 2-1 2-3 1v6h-2v-4h-9v4h-2v-5c-2 1-3 3-3 5h-1z" }
    Ink { stroke: land.shore; line: 1.2; path: "M0 44h190M0 47.500h190M10 41v11M34 41v11M58 41v11M82 41v11M106 41v11M130 41v11M154 41v11M178 41v11" }
}
