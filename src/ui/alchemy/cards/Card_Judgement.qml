import QtQuick
import Quellmar

// A trumpet from the cloud, and everybody gets up.
CardScene {
    id: scene
    Ink { fill: scene.water; path: "M0 0h100v130H0z" }
    Ink { fill: scene.dawn; path: "M30 10 4 104h96V70z" }
    Ink { fill: scene.white; path: "M0 0h70c4 10-4 16-12 15 0 12-14 16-22 10-6 12-22 12-26 4-4 2-8 1-10 0z" }
    Ink { fill: scene.lamp; path: "M22 18l3-3 30 28c6 5 12 6 19 5L57 66c1-7-1-13-5-18z" }
    Ink { fill: scene.sun; path: "M74 48c3 4-13 21-17 18-3-4 13-21 17-18z" }
    Ink { fill: scene.blue; path: "M30 27l17 16v22L30 52z" }
    Ink { fill: scene.white; path: "M38.5 41 39.9 45.6 44.5 47 39.9 48.4 38.5 53 37.1 48.4 32.5 47 37.1 45.6z" }
    Ink { stroke: scene.lamp; line: 1.1; path: "M80 58l8 1M76 66l7 6M67 72l1 7" }
    Ink { fill: scene.farHill; path: "M0 100l18-12 20 10 26-10 36 14v14H0z" }
    Ink { fill: scene.blue; path: "M0 110h100v20H0z" }
    Ink { fill: scene.ink; path: "M18 101h8l1 16H17zM46.8 107h6.4l0.8 12.8H46zM74 101h8l1 16H73z" }
    Ink { stroke: scene.ink; line: 2.2; path: "M19 103l-6-5-1-6M25 103l6-5 1-6M47.6 108.6l-4.8-4-0.8-4.8M52.4 108.6l4.8-4 0.8-4.8M75 103l-6-5-1-6M81 103l6-5 1-6" }
    Ink { fill: scene.skin; path: "M18 96a4 4 0 1 0 8 0 4 4 0 1 0 -8 0zM46.7 103a3.3 3.3 0 1 0 6.6 0 3.3 3.3 0 1 0 -6.6 0zM74 96a4 4 0 1 0 8 0 4 4 0 1 0 -8 0z" }
    Ink { fill: scene.white; path: "M9 115h26c-2 6-6 7-13 7s-11-1-13-7zM37 119h26c-2 6-6 7-13 7s-11-1-13-7zM65 115h26c-2 6-6 7-13 7s-11-1-13-7z" }
}
