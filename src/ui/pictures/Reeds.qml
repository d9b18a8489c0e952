import QtQuick
import Quellmar

// The reeds at the lower right of the cloth, with the kingfisher keeping still in them.
Picture {
    id: reeds

    readonly property color far: Theme.dark ? "#22383F" : "#A9C4BE"
    readonly property color near: Theme.dark ? "#2B444C" : "#93B3AD"

    implicitWidth: 140
    implicitHeight: 160
    grid: Qt.size(140, 160)

    Ink { fill: reeds.far; path: "M20 160C22 120 14 84 2 62c18 20 27 58 26 98zM52 160c0-44 10-84 30-112-12 32-20 72-22 112zM96 160c2-34 12-62 30-80-12 24-18 50-20 80zM120 160c0-18 6-36 18-48-6 16-9 32-9 48z" }
    Ink { stroke: reeds.near; line: 1.8; path: "M40 160C40 110 38 70 34 34M74 160c1-30 5-50 10-68M108 160c-2-42 0-86 6-120" }
    Ink { stroke: reeds.near; line: 7; path: "M33.5 30 32 8M114.5 36 118 14" }
    Ink { stroke: reeds.near; line: 1.4; path: "M32 6 31.5-2M118.3 11l1-8" }
    Ink { fill: reeds.near; path: "M60 160c-4-30-16-54-34-66 22 8 36 32 42 66zM84 160c2-20 14-38 32-46-14 12-22 28-24 46z" }
    Ink { stroke: reeds.near; line: 2; path: "M74 160C76 128 84 100 122 92" }

    Bird { x: 64; y: 44; width: 58; height: 58; tonal: true }
}
