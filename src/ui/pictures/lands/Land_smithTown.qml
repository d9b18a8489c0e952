import QtQuick
import Quellmar

// Anvil: nobody here whispers.
Land {
    id: land
    Ink { fill: land.sun; path: "M166 13a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 30l24-14 16 8 22-14 26 16 20-8 30 12 26-10 26 12v20H0z" }
    Ink { fill: land.nearHill; path: "M0 38c40-8 90-8 190-2v16H0z" }
    Ink { fill: land.wall; path: "M50 14c-6 0-6-6 0-6 1-5 9-5 10 0 6-1 8 5 3 7zM112 12c-5 0-5-5 0-5 1-4 8-4 9 0 5-1 6 4 2 6z" }
    Ink { fill: land.shore; path: "M20 40V29l9-7 9 7v11zM46 40V16h6v12h14l10-7 10 7v12zM96 40V26l8-6 4 3v-8h5v11l5 4v10zM130 40V30l9-7 9 7v10zM156 40v-8l7-5 7 5v8z" }
    Ink { fill: land.lamp; path: "M62 32h8v8h-8z" }
    Ink { fill: land.sky; path: "M27 32h3v3h-3zM102 30h3v3h-3zM137 33h3v3h-3z" }
    Ink { fill: land.water; path: "M0 44c40-3 120-3 190 0v8H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M14 47h20M62 46h12M100 48h24M150 46h20" }
    Ink { stroke: land.lamp; line: 0.9; path: "M63 45h6M64 48h4" }
}
