import QtQuick
import Quellmar

// Alone on the peak with his lantern.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.moon; path: "M11.3 14a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM35.3 8a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM83.3 16a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM89.3 46a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM71.3 8a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM7.3 74a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM87.3 72a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0z" }
    Ink { fill: scene.nightHill; path: "M7 48a21 21 0 1 0 42 0 21 21 0 1 0 -42 0z" }
    Ink { fill: scene.nightWater; path: "M16 48a12 12 0 1 0 24 0 12 12 0 1 0 -24 0z" }
    Ink { fill: scene.nightHill; path: "M0 104l18-14 22 16 44-20 16 10v34H0z" }
    Ink { fill: scene.water; path: "M8 130l30-22h36l26 18v4z" }
    Ink { fill: scene.white; path: "M38 108h36l10 7-14-1-8 7-9-7-12 6-2-5-14 3z" }
    Ink { fill: scene.trees; path: "M50 40c2-9 10-12 18-10-1 6 0 10 0 16 6 18 8 40 8 63H44c0-20 2-40 6-56z" }
    Ink { stroke: scene.trees; line: 5; path: "M54 56l-12-4-9-14" }
    Ink { fill: scene.skin; path: "M50 40c3-3 7-2 8 2v5h-8z" }
    Ink { fill: scene.white; path: "M50 46h8c0 8-3 14-8 19z" }
    Ink { stroke: scene.moon; line: 1.4; path: "M40 60l-2 49" }
    Ink { stroke: scene.shore; line: 1; path: "M62 60c3 16 4 32 4 48" }
    Ink { fill: scene.sun; path: "M23 43h10v12H23z" }
    Ink { fill: scene.lamp; path: "M25.4 49a2.6 2.6 0 1 0 5.2 0 2.6 2.6 0 1 0 -5.2 0z" }
    Ink { fill: scene.moon; path: "M21 43l7-6 7 6zM22 55h12v2H22z" }
    Ink { fill: scene.skin; path: "M28.8 36a2.2 2.2 0 1 0 4.4 0 2.2 2.2 0 1 0 -4.4 0z" }
}
