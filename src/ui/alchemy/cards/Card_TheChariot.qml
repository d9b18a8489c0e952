import QtQuick
import Quellmar

// Under a starry canopy, drawn by a swan.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.sun; path: "M68 30a12 12 0 1 0 24 0 12 12 0 1 0 -24 0z" }
    Ink { fill: scene.farHill; path: "M0 86V70h8v-8h8v10h10v-6h8v10h30v-8h8v-8h8v12h10v-4h10v40H0z" }
    Ink { fill: scene.nearHill; path: "M0 92h100v16H0z" }
    Ink { fill: scene.shore; path: "M0 108h100v22H0z" }
    Ink { stroke: scene.trees; line: 1; path: "M6 116h20M40 122h24M70 116h20" }
    Ink { stroke: scene.ink; line: 1.2; path: "M10 32v46M46 32v46" }
    Ink { fill: scene.blue; path: "M6 34c4-16 40-16 44 0l-5.5 4-5.5-4-5.5 4-5.5-4-5.5 4-5.5-4-5.5 4z" }
    Ink { fill: scene.white; path: "M17 29a1 1 0 1 0 2 0 1 1 0 1 0 -2 0zM27 26a1 1 0 1 0 2 0 1 1 0 1 0 -2 0zM37 29a1 1 0 1 0 2 0 1 1 0 1 0 -2 0z" }
    Ink { fill: scene.ink; path: "M23 58h11l3 22H20z" }
    Ink { stroke: scene.ink; line: 3; path: "M32 61l9 7h5" }
    Ink { fill: scene.skin; path: "M23.7 51a5.3 5.3 0 1 0 10.6 0 5.3 5.3 0 1 0 -10.6 0z" }
    Ink { fill: scene.sun; path: "M24 48l-1-6 3.5 2 2.5-4 2.5 4 3.5-2-1 6z" }
    Ink { fill: scene.lamp; path: "M7 76c14 2 28 0 42-6 2 14-1 24-8 28H12C8 92 7 84 7 76z" }
    Ink { fill: scene.dawn; path: "M15 96a12 12 0 1 0 24 0 12 12 0 1 0 -24 0z" }
    Ink { stroke: scene.ink; line: 1.1; path: "M27 96 39 96M27 96 36.7 103.1M27 96 30.7 107.4M27 96 23.3 107.4M27 96 17.3 103.1M27 96 15 96M27 96 17.3 88.9M27 96 23.3 84.6M27 96 30.7 84.6M27 96 36.7 88.9" }
    Ink { stroke: scene.ink; line: 2.4; path: "M15 96a12 12 0 1 0 24 0 12 12 0 1 0 -24 0z" }
    Ink { stroke: scene.lamp; line: 1.6; path: "M70 97l-4 10h4M76 97l4 10h4" }
    Ink { fill: scene.white; path: "M55 78C61 84 67 82 73 81c7-1 12 2 15 7 3 7-2 11-10 11H68C59 99 55 90 55 78z" }
    Ink { stroke: scene.white; line: 4.4; path: "M84 92C95 84 78 76 81 66c2-7 11-7 12 2" }
    Ink { fill: scene.lamp; path: "M91 69l4.5-1 0.5 8z" }
    Ink { fill: scene.ink; path: "M91.4 65.5a0.9 0.9 0 1 0 1.8 0 0.9 0.9 0 1 0-1.8 0z" }
    Ink { stroke: scene.nearHill; line: 0.9; path: "M62 87c4 6 12 7 18 3" }
    Ink { stroke: scene.ink; line: 0.8; path: "M46 68c12 10 26 12 38 8" }
}
