import QtQuick
import Quellmar

// The river runs to the moon between two towers; a crayfish looks on.
CardScene {
    id: scene
    Ink { fill: scene.night; path: "M0 0h100v130H0z" }
    Ink { fill: scene.moon; path: "M9.3 12a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM87.3 10a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM15.3 44a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0zM89.3 40a0.7 0.7 0 1 0 1.4 0 0.7 0.7 0 1 0 -1.4 0z" }
    Ink { fill: scene.nightHill; path: "M24 34a26 26 0 1 0 52 0 26 26 0 1 0 -52 0z" }
    Ink { fill: scene.nightWater; path: "M31 34a19 19 0 1 0 38 0 19 19 0 1 0 -38 0z" }
    Ink { fill: scene.moon; path: "M50 15a19 19 0 1 0 19 21C58 46 38 34 50 15z" }
    Ink { fill: scene.sun; path: "M36 62c3 4 2 6 0 6s-3-2 0-6zM50 65c3 4 2 6 0 6s-3-2 0-6zM64 62c3 4 2 6 0 6s-3-2 0-6z" }
    Ink { fill: scene.shore; path: "M8 90V58h4v3h3v-3h4v3h3v-3h4v32zM74 90V58h4v3h3v-3h4v3h3v-3h4v32z" }
    Ink { fill: scene.lamp; path: "M15 68h4v6h-4z" }
    Ink { fill: scene.nightHill; path: "M0 86c30-8 70-8 100 0v44H0z" }
    Ink { fill: scene.water; path: "M49 80h3c8 4-4 7 6 12 10 6 14 12 42 18v20H0v-18c26-3 50-8 46-16-6-8 10-11 3-16z" }
    Ink { fill: scene.lamp; path: "M46.4 117a3.6 7 0 1 0 7.2 0 3.6 7 0 1 0 -7.2 0zM46 128l4-5 4 5zM38.8 108a2.2 3.5 0 1 0 4.4 0 2.2 3.5 0 1 0 -4.4 0zM56.8 108a2.2 3.5 0 1 0 4.4 0 2.2 3.5 0 1 0 -4.4 0z" }
    Ink { stroke: scene.lamp; line: 1; path: "M47 115l-6-4M53 115l6-4M47 118l-5 1M53 118l5 1M47 121l-4 3M53 121l4 3" }
}
