import QtQuick
import Quellmar

// A stone seat before bare mountains.
CardScene {
    id: scene
    Ink { fill: scene.dawn; path: "M0 0h100v130H0z" }
    Ink { fill: scene.skin; path: "M0 70 14 36l14 24 22-40 24 36 12-22 14 30v46H0z" }
    Ink { fill: scene.nearHill; path: "M0 96h100v34H0z" }
    Ink { fill: scene.water; path: "M0 100h100v5H0z" }
    Ink { fill: scene.shore; path: "M30 34h40v40h10v40H20V74h10z" }
    Ink { fill: scene.trees; path: "M25.5 34a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0zM65.5 34a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0zM14 114h72v8H14z" }
    Ink { fill: scene.lamp; path: "M39 52h22c5 8 7 20 7 32l-2 24H34l-2-24c0-12 2-24 7-32z" }
    Ink { fill: scene.ink; path: "M38 108h9v6H36zM53 108h9l2 6H53z" }
    Ink { stroke: scene.ink; line: 0.9; path: "M50 86v22" }
    Ink { fill: scene.skin; path: "M43.5 43a6.5 6.5 0 1 0 13 0 6.5 6.5 0 1 0 -13 0z" }
    Ink { fill: scene.white; path: "M43.5 45c4 2 9 2 13 0 1 10-3 17-6.5 22-3.5-5-7.5-12-6.5-22z" }
    Ink { fill: scene.sun; path: "M42 39l-1-13 5 5 4-8 4 8 5-5-1 13z" }
    Ink { stroke: scene.sun; line: 1.8; path: "M27 52v26M23 57h8" }
    Ink { fill: scene.sun; path: "M67.5 70a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0z" }
    Ink { fill: scene.skin; path: "M25.4 72a2.6 2.6 0 1 0 5.2 0 2.6 2.6 0 1 0 -5.2 0z" }
}
