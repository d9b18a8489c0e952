import QtQuick
import Quellmar

// She sits between a dark pillar and a light one, the moon at her feet.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.nightHill; path: "M22 14h56v96H22z" }
    Ink { fill: scene.lamp; path: "M29.2 26a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM67.2 26a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM29.2 48a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM67.2 48a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM29.2 70a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM67.2 70a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0z" }
    Ink { fill: scene.nightWater; path: "M0 108h100v22H0z" }
    Ink { fill: scene.shore; path: "M6 12h18v6h-3v86h3v6H6v-6h3V18H6z" }
    Ink { fill: scene.moon; path: "M76 12h18v6h-3v86h3v6H76v-6h3V18h-3z" }
    Ink { fill: scene.water; path: "M50 36c9 0 12 10 13 22 5 14 9 34 11 54H26c2-20 6-40 11-54 1-12 4-22 13-22z" }
    Ink { fill: scene.white; path: "M44 56h12c2 20 4 38 7 56H37c3-18 5-36 7-56z" }
    Ink { fill: scene.skin; path: "M44 47a6 6 0 1 0 12 0 6 6 0 1 0 -12 0z" }
    Ink { fill: scene.moon; path: "M45.5 29a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0zM38 22c3 2 4 9 8 13-8-1-10-7-8-13zM62 22c-3 2-4 9-8 13 8-1 10-7 8-13z" }
    Ink { fill: scene.blue; path: "M39 73l11 2 11-2v13l-11 2-11-2z" }
    Ink { stroke: scene.water; line: 0.9; path: "M50 76v11" }
    Ink { fill: scene.sun; path: "M32 108c8 10 28 10 36 0-2 20-34 20-36 0z" }
}
