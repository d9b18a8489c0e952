import QtQuick
import Quellmar

// He hangs from the willow by one foot, and has seen the river anew.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.farHill; path: "M0 98c30-14 60-4 100-12v26H0z" }
    Ink { fill: scene.water; path: "M0 108h100v22H0z" }
    Ink { stroke: scene.white; line: 1; path: "M36 119a18 4 0 1 0 36 0 18 4 0 1 0 -36 0zM47 119a7 1.5 0 1 0 14 0 7 1.5 0 1 0 -14 0z" }
    Ink { fill: scene.white; path: "M40 88a14 14 0 1 0 28 0 14 14 0 1 0 -28 0z" }
    Ink { fill: scene.shore; path: "M0 130V0h14c0 6 2 10 8 11 26-2 52-2 78 1v5c-26-2-52-2-78 1-8 3-9 14-9 34 0 34 1 60 11 78z" }
    Ink { stroke: scene.trees; line: 2; path: "M26 19c2 10 2 20 0 32M34 18c1 6 1 12 0 18M78 17c2 10 2 20 0 30M86 18c2 14 2 30 0 46M94 18c1 10 1 22 0 34" }
    Ink { stroke: scene.ink; line: 1; path: "M54 15v11" }
    Ink { stroke: scene.lamp; line: 4.4; path: "M54 27l-1 30M57 56l13-11-18-4" }
    Ink { fill: scene.ink; path: "M51 24h9v4h-9z" }
    Ink { fill: scene.blue; path: "M47 55h14l1 25H46z" }
    Ink { stroke: scene.blue; line: 3.6; path: "M47 78l-7-9 7-7M61 78l7-9-7-7" }
    Ink { fill: scene.skin; path: "M48 87a6 6 0 1 0 12 0 6 6 0 1 0 -12 0z" }
    Ink { fill: scene.ink; path: "M48 88c4 2 8 2 12 0 1 6-2 9-3 11l-3-3-3 3c-1-2-4-5-3-11z" }
}
