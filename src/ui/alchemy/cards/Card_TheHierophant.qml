import QtQuick
import Quellmar

// He blesses from under the arch; two keys lie before him.
CardScene {
    id: scene
    Ink { fill: scene.nearHill; path: "M0 0h100v130H0z" }
    Ink { fill: scene.dawn; path: "M16 108V48c0-22 18-34 34-40 16 6 34 18 34 40v60z" }
    Ink { fill: scene.shore; path: "M0 106h100v24H0z" }
    Ink { fill: scene.blue; path: "M42 52h16c8 14 12 34 13 54H29c1-20 5-40 13-54z" }
    Ink { stroke: scene.white; line: 3; path: "M43 54l7 10 7-10M50 64v40" }
    Ink { stroke: scene.blue; line: 5; path: "M41 58l-10 6-3-9M59 58l11 10" }
    Ink { stroke: scene.lamp; line: 1.6; path: "M73 34v72M70 38h6M68 43h10M66 48h14" }
    Ink { fill: scene.skin; path: "M43.7 45a6.3 6.3 0 1 0 12.6 0 6.3 6.3 0 1 0 -12.6 0zM24.4 50a2.6 2.6 0 1 0 5.2 0 2.6 2.6 0 1 0 -5.2 0zM70.6 68a2.4 2.4 0 1 0 4.8 0 2.4 2.4 0 1 0 -4.8 0z" }
    Ink { fill: scene.lamp; path: "M43 42c-3-10 1-17 7-22 6 5 10 12 7 22z" }
    Ink { stroke: scene.sun; line: 1.2; path: "M50 26v14M46 32h8" }
    Ink { stroke: scene.sun; line: 1.6; path: "M31.8 122a3.2 3.2 0 1 0 6.4 0 3.2 3.2 0 1 0 -6.4 0zM61.8 122a3.2 3.2 0 1 0 6.4 0 3.2 3.2 0 1 0 -6.4 0zM38 121l25-9 1.5 4M62 121l-25-9-1.5 4" }
}
