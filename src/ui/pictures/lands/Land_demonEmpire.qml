import QtQuick
import Quellmar

// The Dam: he lives here, and would rather not leave.
Land {
    id: land
    Ink { fill: land.sun; path: "M36 12a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 20l34-8 24 8h74l26-10 32 8v34H0z" }
    Ink { fill: land.water; path: "M44 18h102v6H44z" }
    Ink { stroke: land.glint; line: 0.9; path: "M56 20.500h16M88 21.500h22M122 20.500h12" }
    Ink { fill: land.shore; path: "M40 52l8-29h94l8 29z" }
    Ink { stroke: land.trees; line: 0.9; path: "M50 28h90M48 34h94M46 40h98M45 46h100M70 23v5M95 23v5M120 23v5M60 28v6M84 28v6M108 28v6M132 28v6M70 34v6M95 34v6M120 34v6M58 40v6M84 40v6M108 40v6M134 40v6" }
    Ink { fill: land.shore; path: "M84 23V12h4V8h4v4h6V8h4v4h4v11z" }
    Ink { fill: land.lamp; path: "M93.500 15h3.400v3.600h-3.400z" }
    Ink { fill: land.nearHill; path: "M0 30c16 2 30 8 40 22H0zM190 30c-16 2-30 8-40 22h40z" }
    Ink { fill: land.water; path: "M88 52l2-8h10l2 8z" }
}
