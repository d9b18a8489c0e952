import QtQuick
import Quellmar

// Half Town: the other half was nicer.
Land {
    id: land
    Ink { fill: land.sun; path: "M44 14a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 26c36-8 70-9 106-4s54 0 84-5v35H0z" }
    Ink { fill: land.shore; path: "M16 40V26l8-6 8 6v14zM34 40V22h10v18zM46 40V28l8-6 8 6v12zM64 40V18l7-6 7 6v22zM80 40V25h12v15z" }
    Ink { fill: land.sky; path: "M22 29h3v3h-3zM37.500 26h3v3h-3zM69.500 21h3v3h-3zM84.500 29h3v3h-3z" }
    Ink { fill: land.lamp; path: "M52.500 31h3v3h-3z" }
    Ink { fill: land.trees; path: "M94 40V24l3 4 2-3 2 8 3-2 2 9zM112 40v-9l3 3 4-1 1 7zM128 40l2-6 4 2 3-3 2 7zM150 40l3-4 5 4zM166 40l4-3 3 3z" }
    Ink { fill: land.nearHill; path: "M0 40h190v12H0z" }
    Ink { fill: land.water; path: "M94 40c10 3 4 6 16 12h52c-20-6-44-6-56-12z" }
    Ink { stroke: land.glint; line: 0.9; path: "M112 45h14M124 49h20" }
}
