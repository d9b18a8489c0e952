import QtQuick
import Quellmar

// The Lid: something underneath is warm.
Land {
    id: land
    Ink { fill: land.sun; path: "M128 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 26l30-16 20 10 24-14 28 18 26-10 30 12 32-8v10H0z" }
    Ink { fill: land.wall; path: "M24 13l6-3 6 3-5 3zM68 9l6-3 7 5-6 2zM122 16l6-2 7 3-6 2z" }
    Ink { fill: land.wall; path: "M0 28h190v24H0z" }
    Ink { stroke: land.water; line: 1.2; path: "M0 34l26 4 14-5 20 8 30-4 16 6 34-7 22 5 28-6M40 33l6-5M60 41l-8 11M90 37l12-9M106 43l8 9M140 36l-6-8M162 41l8 11" }
    Ink { fill: land.shore; path: "M84 31l7-6 7 6v5H84z" }
    Ink { fill: land.lamp; path: "M89.500 31h3v3h-3z" }
    Ink { stroke: land.lamp; line: 1; path: "M118 48c3-2 4 2 7 0s4 2 7 0" }
}
