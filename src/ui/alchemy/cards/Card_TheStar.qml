import QtQuick
import Quellmar

// One great star and seven small ones over a heron.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.nightHill; path: "M23 36a27 27 0 1 0 54 0 27 27 0 1 0 -54 0z" }
    Ink { fill: scene.sun; path: "M61.3 24.7 56 36 61.3 47.3 50 42 38.7 47.3 44 36 38.7 24.7 50 30z" }
    Ink { fill: scene.moon; path: "M50 10 54.2 31.8 76 36 54.2 40.2 50 62 45.8 40.2 24 36 45.8 31.8z" }
    Ink { fill: scene.white; path: "M14 9.5 15 13 18.5 14 15 15 14 18.5 13 15 9.5 14 13 13zM86 9.5 87 13 90.5 14 87 15 86 18.5 85 15 81.5 14 85 13zM10 37.5 11 41 14.5 42 11 43 10 46.5 9 43 5.5 42 9 41zM90 37.5 91 41 94.5 42 91 43 90 46.5 89 43 85.5 42 89 41zM20 61.5 21 65 24.5 66 21 67 20 70.5 19 67 15.5 66 19 65zM82 61.5 83 65 86.5 66 83 67 82 70.5 81 67 77.5 66 81 65zM68 71.5 69 75 72.5 76 69 77 68 80.5 67 77 63.5 76 67 75z" }
    Ink { fill: scene.nightHill; path: "M0 88c26-12 56 2 100-6v18H0z" }
    Ink { fill: scene.nightWater; path: "M0 96h100v34H0z" }
    Ink { stroke: scene.moon; line: 1; path: "M52 102h14M56 108h10M58 114h6" }
    Ink { stroke: scene.water; line: 0.8; path: "M21 121a12 2.5 0 1 0 24 0 12 2.5 0 1 0 -24 0z" }
    Ink { stroke: scene.moon; line: 1; path: "M33 102v19M35 102l6 7-8 2" }
    Ink { fill: scene.white; path: "M18 106c4-12 12-17 22-15 3 8-6 15-22 15z" }
    Ink { stroke: scene.white; line: 2.6; path: "M39 94c8-6-6-10-1-17 1-2 3-2 5-1" }
    Ink { fill: scene.lamp; path: "M43 74.5l10 1-10 2.5z" }
    Ink { stroke: scene.ink; line: 1.1; path: "M90 130C90 118 89 110 87 100M85 130c0-8-2-14-6-20M93 130c0-6 1-11 3-16" }
    Ink { stroke: scene.ink; line: 3; path: "M87.6 103l-1-6" }
}
