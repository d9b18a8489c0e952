import QtQuick
import Quellmar

// Chalk: three schools on white cliffs, and dust on everything.
Land {
    id: land
    Ink { fill: land.sun; path: "M30 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 26c28-9 52-9 84-4s74 3 106-5v35H0z" }
    Ink { fill: land.wall; path: "M26 52l4-18 10-2 4-4h34l6 4h30l4-5h28l8 6 16 2 4 17z" }
    Ink { stroke: land.trees; line: 0.8; path: "M34 40h12M58 38h16M92 41h14M118 38h16M146 42h12M42 46h16M78 46h12M108 47h18M140 47h10" }
    Ink { fill: land.shore; path: "M46 28V13l5-6 5 6v15zM60 28v-8h12v8zM92 32V17h4v-4h8v4h4v15zM128 27V11h3l4-5 4 5h3v16z" }
    Ink { fill: land.lamp; path: "M133 16h4v4h-4z" }
    Ink { fill: land.sky; path: "M49.500 15h3v3h-3zM98.500 20h3v3h-3zM63.500 22.500h2v2.500h-2zM67.500 22.500h2v2.500h-2z" }
    Ink { fill: land.water; path: "M0 47c10-2 18-1 28 1l-2 4H0zM164 48c8-2 18-3 26-2v6h-27z" }
}
