import QtQuick
import Quellmar

// The Parish: everyone is forgiven on Thursdays.
Land {
    id: land
    Ink { fill: land.sun; path: "M168 14a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 28c30-10 66-10 96-3s64 2 94-5v32H0z" }
    Ink { fill: land.nearHill; path: "M0 40c40-6 100-8 190-1v13H0z" }
    Ink { fill: land.shore; path: "M82 40V20l7-13 7 13v20zM96 40V28h26l6 4v8zM88.500 7V2h1v5zM87 3.500h4v1h-4z" }
    Ink { fill: land.shore; path: "M22 40v-8l6-5 6 5v8zM40 40v-8l6-5 6 5v8zM58 40v-8l6-5 6 5v8zM138 40v-8l6-5 6 5v8zM156 40v-8l6-5 6 5v8z" }
    Ink { fill: land.sky; path: "M86.500 22a2.500 2.500 0 0 1 5 0v4h-5zM100 32h3v4h-3zM107 32h3v4h-3zM114 32h3v4h-3z" }
    Ink { fill: land.lamp; path: "M87 31h4v9h-4z" }
    Ink { fill: land.water; path: "M0 46c50-4 130-4 190 0v6H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M16 48h20M70 47h16M120 48h24" }
}
