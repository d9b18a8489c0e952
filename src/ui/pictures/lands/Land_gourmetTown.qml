import QtQuick
import Quellmar

// Seconds: they will not hear "no, thank you".
Land {
    id: land
    Ink { fill: land.sun; path: "M34 13a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 28c28-10 60-9 92-3s66 2 98-5v32H0z" }
    Ink { fill: land.wall; path: "M88 12c-6-1-5-7 1-6 1-5 10-5 11 0 6-1 7 5 2 6zM104 8c-3 0-3-4 0-4 1-3 6-3 6 0z" }
    Ink { fill: land.shore; path: "M66 24h58l-2 4c-2 12-10 16-27 16s-25-4-27-16zM62 22h66v3H62zM58 28h8v3h-8zM124 28h8v3h-8zM78 44l-4 5M112 44l4 5" }
    Ink { fill: land.shore; path: "M18 42v-9l7-6 7 6v9zM38 42v-7l6-5 6 5v7zM142 42v-8l7-6 7 6v8zM162 42v-7l6-5 6 5v7z" }
    Ink { fill: land.lamp; path: "M23.500 34h3.200v3.200h-3.200z" }
    Ink { fill: land.lamp; path: "M84 47c1-3 3-4 4-7 3 2 4 4 4 7zM96 47c1-3 3-5 4-8 3 2 4 5 4 8z" }
    Ink { fill: land.nearHill; path: "M0 47c50-5 140-5 190 0v5H0z" }
}
