import QtQuick
import Quellmar

// The Small Print: it was always there.
Land {
    id: land
    Ink { fill: land.sun; path: "M30 13a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 28c40-9 90-9 190-2v26H0z" }
    Ink { fill: land.wall; path: "M44 8h102l4 44H40z" }
    Ink { stroke: land.trees; line: 0.7; path: "M52 14h86M52 17h86M51 20h88M51 23h88M51 26h50M50 30h90M50 33h90M50 36h90M49 39h92M49 42h92M49 45h60" }
    Ink { stroke: land.shore; line: 2; path: "M128 24l16 16" }
    Ink { fill: land.shore; path: "M130 19a9 9 0 1 1-18 0 9 9 0 0 1 18 0z" }
    Ink { fill: land.sky; path: "M128 19a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { stroke: land.lamp; line: 1.3; path: "M116 19c2-2 3 2 5 0s3 2 5 0" }
}
