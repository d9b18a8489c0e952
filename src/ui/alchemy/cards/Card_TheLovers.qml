import QtQuick
import Quellmar

// Two swans, whose necks make a heart.
CardScene {
    id: scene
    Ink { fill: scene.dawn; path: "M0 0h100v130H0z" }
    Ink { fill: scene.sun; path: "M20 58a30 30 0 1 0 60 0 30 30 0 1 0 -60 0z" }
    Ink { fill: scene.trees; path: "M0 76c10-12 22-10 34 4H0zM100 72c-12-8-22-4-32 8h32z" }
    Ink { fill: scene.blue; path: "M0 80h100v50H0z" }
    Ink { stroke: scene.sun; line: 1; path: "M38 104h24M42 110h16M46 116h8" }
    Ink { stroke: scene.water; line: 1; path: "M8 104h18M74 104h18M18 114h12M72 118h14" }
    Ink { fill: scene.white; path: "M4.2 74.4C10.8 81 17.4 78.8 24 77.7c7.7-1.1 13.2 2.2 16.5 7.7 3.3 7.7-2.2 12.1-11 12.1H18.5C8.6 97.5 4.2 87.6 4.2 74.4z" }
    Ink { stroke: scene.white; line: 4.8; path: "M36.1 89.8C48.2 81 29.5 72.2 32.8 61.2c2.2-7.7 12.1-7.7 13.2 2.2" }
    Ink { fill: scene.lamp; path: "M43.8 64.5l5-1.1 0.6 8.8z" }
    Ink { fill: scene.ink; path: "M44.2 60.6a1 1 0 1 0 2 0 1 1 0 1 0-2 0z" }
    Ink { stroke: scene.nearHill; line: 0.9; path: "M11.9 84.3c4.4 6.6 13.2 7.7 19.8 3.3" }
    Ink { fill: scene.white; path: "M95.8 74.4C89.2 81 82.6 78.8 76 77.7c-7.7-1.1-13.2 2.2-16.5 7.7-3.3 7.7 2.2 12.1 11 12.1H81.5C91.4 97.5 95.8 87.6 95.8 74.4z" }
    Ink { stroke: scene.white; line: 4.8; path: "M63.9 89.8C51.8 81 70.5 72.2 67.2 61.2c-2.2-7.7-12.1-7.7-13.2 2.2" }
    Ink { fill: scene.lamp; path: "M56.2 64.5l-5-1.1-0.6 8.8z" }
    Ink { fill: scene.ink; path: "M55.8 60.6a1 1 0 1 1-2 0 1 1 0 1 1 2 0z" }
    Ink { stroke: scene.nearHill; line: 0.9; path: "M88.1 84.3c-4.4 6.6-13.2 7.7-19.8 3.3" }
    Ink { stroke: scene.shore; line: 1.1; path: "M16 20c2-2 4-2 6 0 2-2 4-2 6 0M72 14c2-2 4-2 6 0 2-2 4-2 6 0" }
}
