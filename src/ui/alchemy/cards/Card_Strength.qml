import QtQuick
import Quellmar

// A girl lays her hand on a lion, and he shuts his eyes.
CardScene {
    id: scene
    Ink { fill: scene.dawn; path: "M0 0h100v130H0z" }
    Ink { fill: scene.farHill; path: "M0 92c20-16 50-10 100-16v40H0z" }
    Ink { fill: scene.trees; path: "M0 108c30-6 70-4 100 2v20H0z" }
    Ink { stroke: scene.ink; line: 1.4; path: "M24 24c-3.6-4.5-9-3.6-9 0s5.4 4.5 9 0 9-3.6 9 0-5.4 4.5-9 0z" }
    Ink { stroke: scene.sun; line: 2.4; path: "M84 112c12 0 12-14 8-20" }
    Ink { fill: scene.lamp; path: "M89.2 91a2.8 2.8 0 1 0 5.6 0 2.8 2.8 0 1 0 -5.6 0z" }
    Ink { fill: scene.sun; path: "M48 84h30c8 10 10 22 8 33H44c-2-4 2-6 5-6z" }
    Ink { stroke: scene.lamp; line: 0.9; path: "M62 102v14M73 104v12" }
    Ink { fill: scene.lamp; path: "M63 42 68.1 47.6 75.1 44.8 77.3 52 84.9 52.5 83.7 60 90.3 63.8 86 70 90.3 76.2 83.7 80 84.9 87.5 77.3 88 75.1 95.2 68.1 92.4 63 98 57.9 92.4 50.9 95.2 48.7 88 41.1 87.5 42.3 80 35.7 76.2 40 70 35.7 63.8 42.3 60 41.1 52.5 48.7 52 50.9 44.8 57.9 47.6z" }
    Ink { fill: scene.sun; path: "M46.5 57a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0zM70.5 57a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0 -9 0z" }
    Ink { fill: scene.sun; path: "M63 53c11 0 16 8 15 17s-7 18-15 18-14-9-15-18 4-17 15-17z" }
    Ink { fill: scene.dawn; path: "M56 80a7 6 0 1 0 14 0 7 6 0 1 0 -14 0z" }
    Ink { fill: scene.ink; path: "M59 74h8l-4 5z" }
    Ink { stroke: scene.ink; line: 1.1; path: "M53 67c2 2 4 2 6 0M67 67c2 2 4 2 6 0M63 78v3m-4 1c1.3 1.3 2.7 1 4-1 1.3 2 2.7 2.3 4 1" }
    Ink { fill: scene.ink; path: "M16 42c0-12 15-11 14-2l-8 20-9-2z" }
    Ink { fill: scene.blue; path: "M19 50h9l2 18c4 14 6 32 6 49H8c2-20 6-36 10-49z" }
    Ink { stroke: scene.blue; line: 3.4; path: "M26 54l10 5 8-4" }
    Ink { fill: scene.skin; path: "M19.8 42a5.2 5.2 0 1 0 10.4 0 5.2 5.2 0 1 0 -10.4 0zM43.8 54a2.2 2.2 0 1 0 4.4 0 2.2 2.2 0 1 0 -4.4 0z" }
    Ink { stroke: scene.white; line: 1.6; path: "M19 68h10" }
}
