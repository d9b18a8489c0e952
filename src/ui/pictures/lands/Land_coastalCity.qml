import QtQuick
import Quellmar

// Brine: the sea on one side, and those who sell it on the other.
Land {
    id: land
    Ink { fill: land.sun; path: "M112 17a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M126 26c18-6 40-8 64-7v12h-70z" }
    Ink { fill: land.water; path: "M0 26h190v26H0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M12 31h22M50 30h14M84 33h26M30 39h20M72 42h24M112 38h14M8 45h14M52 48h18" }
    Ink { fill: land.shore; path: "M18 36h26l-4 6H23zM30.500 36V20h1.500v16z" }
    Ink { fill: land.wall; path: "M33 21l9 12h-9zM29.500 23l-7 10h7z" }
    Ink { fill: land.shore; path: "M66 34h16l-3 4H69zM74 34V24h1v10z" }
    Ink { fill: land.trees; path: "M76 25l5 7h-5z" }
    Ink { fill: land.shore; path: "M118 52l4-13h8V28l7-5 7 5v4h6v-7l6-5 6 5v6h5v-9l7-5 8 6v35zM176 17V8h5v9z" }
    Ink { fill: land.lamp; path: "M176.800 9.500h3.400v3.400h-3.400zM134 31h3.400v3.400H134z" }
    Ink { fill: land.sky; path: "M153 28h3v3h-3zM172 27h3v3h-3zM181 27h3v3h-3z" }
}
