import QtQuick
import Quellmar

// The ferryman, at sunset.
CardScene {
    id: scene
    Ink { fill: scene.nightHill; path: "M0 0h100v130H0z" }
    Ink { fill: scene.moon; path: "M11.3 12a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM87.3 10a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM91.3 40a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM7.3 46a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0z" }
    Ink { fill: scene.lamp; path: "M18 84a36 36 0 1 0 72 0 36 36 0 1 0 -72 0z" }
    Ink { fill: scene.night; path: "M0 76l12-4 14 14H0zM100 70l-10 4-8 12h18z" }
    Ink { fill: scene.night; path: "M0 86h100v44H0z" }
    Ink { stroke: scene.lamp; line: 1; path: "M28 114h48M38 120h30M48 126h12" }
    Ink { stroke: scene.moon; line: 1.4; path: "M66 22l-5 80" }
    Ink { fill: scene.white; path: "M66 22C52 12 32 16 22 30c14-7 30-7 44-2z" }
    Ink { fill: scene.ink; path: "M36 46c1-10 8-13 13-10 6 4 6 12 5 19 4 14 5 30 5 44H26c1-20 5-36 10-53z" }
    Ink { stroke: scene.ink; line: 5; path: "M48 60l8 7 6-2" }
    Ink { fill: scene.white; path: "M42 46c0-7 10-7 10 0 0 3-2 4-2 7h-6c0-3-2-4-2-7zM62 64a2 2 0 1 0 4 0 2 2 0 1 0 -4 0z" }
    Ink { fill: scene.ink; path: "M43.7 46a1.3 1.3 0 1 0 2.6 0 1.3 1.3 0 1 0 -2.6 0zM48.2 46a1.3 1.3 0 1 0 2.6 0 1.3 1.3 0 1 0 -2.6 0z" }
    Ink { fill: scene.nightWater; path: "M6 88c8 8 20 9 42 9s36-2 46-12c-2 16-12 23-24 23H28C16 108 8 100 6 88z" }
    Ink { fill: scene.white; path: "M80 87 81.4 89.1 83.8 89.8 82.3 91.7 82.4 94.2 80 93.4 77.6 94.2 77.7 91.7 76.2 89.8 78.6 89.1z" }
}
