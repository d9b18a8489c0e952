import QtQuick
import Quellmar

// The mill wheel: what goes down comes up.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.white; path: "M4 24c0-6 7-8 10-4 3-8 15-6 15 1 6 0 6 7 0 7H8c-3 0-4-2-4-4z" }
    Ink { fill: scene.farHill; path: "M0 76c20-12 40-6 60 0v30H0z" }
    Ink { fill: scene.skin; path: "M58 34h42v72H58z" }
    Ink { fill: scene.shore; path: "M52 36 78 12l22 20v4z" }
    Ink { fill: scene.lamp; path: "M84 42h8v10h-8z" }
    Ink { fill: scene.sun; path: "M19 72a27 27 0 1 0 54 0 27 27 0 1 0 -54 0z" }
    Ink { stroke: scene.shore; line: 5; path: "M76 72 82 72M73.7 83.5 79.3 85.8M67.2 93.2 71.5 97.5M57.5 99.7 59.8 105.3M46 102 46 108M34.5 99.7 32.2 105.3M24.8 93.2 20.5 97.5M18.3 83.5 12.7 85.8M16 72 10 72M18.3 60.5 12.7 58.2M24.8 50.8 20.5 46.5M34.5 44.3 32.2 38.7M46 42 46 36M57.5 44.3 59.8 38.7M67.2 50.8 71.5 46.5M73.7 60.5 79.3 58.2" }
    Ink { stroke: scene.ink; line: 1.6; path: "M46 72 74 72M46 72 65.8 91.8M46 72 46 100M46 72 26.2 91.8M46 72 18 72M46 72 26.2 52.2M46 72 46 44M46 72 65.8 52.2M29 72a17 17 0 1 0 34 0 17 17 0 1 0 -34 0z" }
    Ink { stroke: scene.ink; line: 4; path: "M17 72a29 29 0 1 0 58 0 29 29 0 1 0 -58 0z" }
    Ink { fill: scene.lamp; path: "M40 72a6 6 0 1 0 12 0 6 6 0 1 0 -12 0z" }
    Ink { fill: scene.blue; path: "M0 100c8-4 12 4 20 0s12 4 20 0 12 4 20 0 12 4 20 0 12 4 20 0v30H0z" }
    Ink { fill: scene.white; path: "M12.4 96a1.6 1.6 0 1 0 3.2 0 1.6 1.6 0 1 0 -3.2 0zM7.4 90a1.6 1.6 0 1 0 3.2 0 1.6 1.6 0 1 0 -3.2 0zM17.4 102a1.6 1.6 0 1 0 3.2 0 1.6 1.6 0 1 0 -3.2 0zM74.4 101a1.6 1.6 0 1 0 3.2 0 1.6 1.6 0 1 0 -3.2 0z" }
    Ink { stroke: scene.water; line: 1; path: "M8 112h20M44 116h22M72 110h18M20 123h16" }
}
