import QtQuick
import Quellmar

// Pleasant: it says so on the gate, in fresh paint.
Land {
    id: land
    Ink { fill: land.sun; path: "M26 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 26l18-8 10 6 12-12 12 10 14-14 14 12h30l14-10 12 12 16-12 14 10 24-4v28H0z" }
    Ink { fill: land.shore; path: "M0 52V34h58V20h6v-5h6v5h4v-4h6v4h30v-4h6v4h4v-5h6v5h6v14h58v18z" }
    Ink { fill: land.sky; path: "M76 52V38a19 17 0 0 1 38 0v14z" }
    Ink { fill: land.water; path: "M76 52c6-8 32-8 38 0z" }
    Ink { fill: land.wall; path: "M70 22h50v7H70z" }
    Ink { stroke: land.lamp; line: 1.3; path: "M75 25.500c2-2 3 2 5 0s3 2 5 0 3 2 5 0 3 2 5 0 3 2 5 0 3 2 5 0 3 2 5 0" }
    Ink { fill: land.lamp; path: "M139 39h3.400v3.400H139z" }
    Ink { stroke: land.trees; line: 1; path: "M62 15V8M130 15V8" }
    Ink { fill: land.lamp; path: "M62 8l7 2-7 2zM130 8l7 2-7 2z" }
}
