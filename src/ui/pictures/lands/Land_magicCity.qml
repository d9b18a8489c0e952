import QtQuick
import Quellmar

// Spark: please do not touch the lamps.
Land {
    id: land
    Ink { fill: land.sun; path: "M172 12a6 6 0 1 1-12 0 6 6 0 0 1 12 0z" }
    Ink { fill: land.farHill; path: "M0 30V18h10v-6h8v8h10V9h7v9h12v-6h8v10h12V6h6v12h14v-8h8v10h12V9h8v11h10v-6h9v8h14v-6h10v6h12v8z" }
    Ink { fill: land.nearHill; path: "M0 30h190v12H0z" }
    Ink { stroke: land.shore; line: 1.4; path: "M22 42V18M54 42V20M86 42V18M118 42V20M150 42V18" }
    Ink { fill: land.shore; path: "M18 18h8l-2-4h-4zM50 20h8l-2-4h-4zM82 18h8l-2-4h-4zM114 20h8l-2-4h-4zM146 18h8l-2-4h-4z" }
    Ink { fill: land.sun; path: "M20 18.500h4v4h-4zM52 20.500h4v4h-4zM116 20.500h4v4h-4zM148 18.500h4v4h-4z" }
    Ink { fill: land.lamp; path: "M84 18.500h4v4h-4z" }
    Ink { stroke: land.lamp; line: 0.9; path: "M80 26l-3 3M92 26l3 3M86 25v4" }
    Ink { fill: land.water; path: "M0 42h190v10H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M14 46h16M46 48h16M80 45h14M112 48h14M144 46h16" }
}
