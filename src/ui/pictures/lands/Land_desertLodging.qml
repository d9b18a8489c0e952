import QtQuick
import Quellmar

// Last Water: the sign is right, and it is also a price list.
Land {
    id: land
    Ink { fill: land.sun; path: "M106 16a9 9 0 1 1-18 0 9 9 0 0 1 18 0z" }
    Ink { fill: land.farHill; path: "M0 30c24-10 44-10 66-2 20-8 44-10 66-1 20-6 40-6 58 1v24H0z" }
    Ink { fill: land.sun; path: "M0 38c30-10 60-8 90-1s70 4 100-5v20H0z" }
    Ink { fill: land.nearHill; path: "M0 46c34-10 70-6 102-2s60 2 88-3v11H0z" }
    Ink { fill: land.water; path: "M112 43c8-4 34-4 40 0 2 4-42 4-40 0z" }
    Ink { stroke: land.shore; line: 1.6; path: "M158 42c-1-8 0-12 2-17M134 38c1-5 1-8 0-12" }
    Ink { fill: land.shore; path: "M160 25c-6-4-12-2-14 2 5-2 10-2 14-2-4 3-7 6-7 9 3-4 5-7 7-9 3 2 6 5 7 9 1-4-3-8-7-9 4-1 9 0 13 2-2-5-8-6-13-2z" }
    Ink { fill: land.shore; path: "M40 42V28h26v14zM36 28h34l-4-5H40zM76 42V26h1.500v16zM73 26h12v7H73z" }
    Ink { fill: land.lamp; path: "M46 32h4v4h-4z" }
    Ink { fill: land.sky; path: "M56 32h4v4h-4zM75 28.500h8v1h-8zM75 30.500h6v1h-6z" }
}
