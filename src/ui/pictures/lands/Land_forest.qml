import QtQuick
import Quellmar

// The Tangle: the path goes in.
Land {
    id: land
    Ink { fill: land.sun; path: "M152 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 20c12-8 20-4 30-8s18-6 28 0 20 0 30-3 22 4 34 1 20-6 32-1 24-2 36 4v39H0z" }
    Ink { fill: land.nearHill; path: "M0 27c8-8 18-9 26-5 8-8 20-7 27 0 10-6 18-5 25 1 12-8 22-6 28 0 10-8 22-6 30 0 8-6 18-6 26-1 10-5 20-4 28 3v27H0z" }
    Ink { fill: land.water; path: "M84 52c2-6 10-8 8-13-2-4-8-5-5-9h6c-1 4 6 5 7 9 2 5-4 8-2 13z" }
    // trunks that have grown through each other
    Ink { stroke: land.shore; line: 3; path: "M20 52c2-16 16-18 12-36M40 52c-2-18-14-20-6-40M62 52c0-14 12-20 8-38M76 52c2-16-10-22-2-40M112 52c-2-16 10-20 4-38M128 52c4-18-12-20-4-42M150 52c-2-16 12-18 8-38M170 52c2-18-14-20-6-38" }
    Ink { stroke: land.trees; line: 1.6; path: "M4 30c18 6 34-4 52 2s20 0 26-4M108 26c16 8 30-4 44 2s24 2 36-4M10 18c14 4 30 0 44 4M130 16c16 4 30-2 48 2" }
    Ink { fill: land.shore; path: "M0 50c30-4 56-4 80-1M0 48c30-3 60-3 84 4H0zM98 52c30-6 62-6 92-4v4z" }
    // somebody lives in there
    Ink { fill: land.shore; path: "M88 30v-4l4-3.500 4 3.500v4z" }
    Ink { fill: land.lamp; path: "M90.800 26.500h2.600v2.600h-2.600z" }
}
