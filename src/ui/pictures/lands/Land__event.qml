import QtQuick
import Quellmar

// Events: something is going on, and it will be over soon.
Land {
    id: land
    Ink { fill: land.sun; path: "M168 13a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 26c30-10 66-10 96-3s64 2 94-5v34H0z" }
    Ink { fill: land.shore; path: "M62 42l4-16 26-14 26 14 4 16z" }
    Ink { fill: land.wall; path: "M70 42l2-15 10-6-2 21zM92 42V15l10 6 2 21z" }
    Ink { fill: land.shore; path: "M91.200 12V5h1v7z" }
    Ink { fill: land.lamp; path: "M92 5l9 2.500-9 2.500z" }
    Ink { stroke: land.shore; line: 0.8; path: "M10 16c18 8 36 8 54 1M120 17c18 8 40 8 60 0" }
    Ink { fill: land.lamp; path: "M18 19l3 6 3-5zM46 21l3 5 3-6zM140 21l3 5 3-6zM164 21l3 5 3-6z" }
    Ink { fill: land.sun; path: "M32 21l3 6 3-6zM152 22l3 5 3-5z" }
    Ink { fill: land.nearHill; path: "M0 42h190v10H0z" }
    Ink { fill: land.lamp; path: "M84 34h6v8h-6z" }
}
