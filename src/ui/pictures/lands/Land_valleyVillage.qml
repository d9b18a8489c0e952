import QtQuick
import Quellmar

// Echo: you get your own answer.
Land {
    id: land
    Ink { fill: land.sun; path: "M102 14a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M60 30c12-8 22-10 35-10s24 2 36 10v22H60z" }
    Ink { fill: land.nearHill; path: "M0 0h26l10 8-2 10 14 6 4 12 16 6 8 10H0zM190 0h-28l-8 9 3 10-13 6-5 11-15 7-10 9h76z" }
    Ink { fill: land.shore; path: "M12 16v-6l5-4 5 4v6zM24 30v-6l5-4 5 4v6zM172 18v-6l5-4 5 4v6zM154 32v-6l5-4 5 4v6z" }
    Ink { stroke: land.shore; line: 0.8; path: "M20 16c40 12 110 12 154 2M33 30c30 8 92 8 123 1" }
    Ink { fill: land.lamp; path: "M15.500 11h3v3h-3zM175.500 13h3v3h-3z" }
    Ink { fill: land.water; path: "M76 52c4-8 16-8 14-16h8c0 8 14 10 20 16z" }
    Ink { stroke: land.glint; line: 0.9; path: "M92 42h6M88 47h14" }
}
