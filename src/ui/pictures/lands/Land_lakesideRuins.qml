import QtQuick
import Quellmar

// Wet Stones: the lake wants them back.
Land {
    id: land
    Ink { fill: land.sun; path: "M98 14a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 22c30-10 62-8 92-2s66 2 98-4v14H0z" }
    Ink { fill: land.water; path: "M0 28h190v24H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M10 32h16M48 34h10M78 31h24M120 35h16M154 32h22M28 44h18M88 46h26M140 45h18" }
    Ink { fill: land.shore; path: "M24 38V14h6v24zM22 12h10v3H22zM40 38V19l6-3v22zM58 38V14h6v24zM56 12h10v3H56zM22 9h44v2H22z" }
    Ink { fill: land.shore; path: "M104 40l4-12 5 1-3 12zM126 38V22h6v16zM124 20h10v3h-10z" }
    Ink { fill: land.trees; path: "M24 40h6v8h-6zM40 40h6v5h-6zM58 40h6v8h-6zM126 40h6v6h-6z" }
    Ink { fill: land.shore; path: "M150 36v-7l7-6 7 6v7zM146 36h22v2h-22z" }
    Ink { fill: land.lamp; path: "M155.500 30h3.200v3.200h-3.200z" }
}
