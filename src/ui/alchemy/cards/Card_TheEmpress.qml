import QtQuick
import Quellmar

// She stands in the ripe wheat under a crown of stars.
CardScene {
    id: scene
    Ink { fill: scene.sky; path: "M0 0h100v130H0z" }
    Ink { fill: scene.trees; path: "M-8 52a20 20 0 1 0 40 0 20 20 0 1 0 -40 0z" }
    Ink { fill: scene.nearHill; path: "M68 48a22 22 0 1 0 44 0 22 22 0 1 0 -44 0z" }
    Ink { fill: scene.lamp; path: "M6.2 44a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM18.2 52a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM8.2 60a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM82.2 40a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0zM91.2 52a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0 -3.6 0z" }
    Ink { fill: scene.farHill; path: "M0 74c30-8 70-8 100 0v30H0z" }
    Ink { fill: scene.ink; path: "M41 38c0-13 18-13 18 0l3 18H38z" }
    Ink { fill: scene.lamp; path: "M43 48h14l2 15c10 12 16 30 18 48H23c2-18 8-36 18-48z" }
    Ink { fill: scene.dawn; path: "M47 64h6l8 47H39z" }
    Ink { stroke: scene.lamp; line: 4; path: "M44 52l-8 13 9 4M56 52l10 10 5-5" }
    Ink { stroke: scene.ink; line: 1.3; path: "M72 40v28" }
    Ink { fill: scene.skin; path: "M44 39a6 6 0 1 0 12 0 6 6 0 1 0 -12 0zM69.8 56a2.2 2.2 0 1 0 4.4 0 2.2 2.2 0 1 0 -4.4 0z" }
    Ink { fill: scene.sun; path: "M68.6 38a3.4 3.4 0 1 0 6.8 0 3.4 3.4 0 1 0 -6.8 0z" }
    Ink { fill: scene.blue; path: "M35.3 24.7 36 26.5 37.9 26.6 36.4 27.9 36.9 29.8 35.3 28.7 33.6 29.8 34.1 27.9 32.6 26.6 34.6 26.5zM41.5 18.5 42.2 20.3 44.2 20.4 42.6 21.6 43.1 23.5 41.5 22.5 39.9 23.5 40.4 21.6 38.8 20.4 40.8 20.3zM50 16.2 50.7 18 52.7 18.1 51.1 19.4 51.6 21.3 50 20.2 48.4 21.3 48.9 19.4 47.3 18.1 49.3 18zM58.5 18.5 59.2 20.3 61.2 20.4 59.6 21.6 60.1 23.5 58.5 22.5 56.9 23.5 57.4 21.6 55.8 20.4 57.8 20.3zM64.7 24.7 65.4 26.5 67.4 26.6 65.9 27.9 66.4 29.8 64.7 28.7 63.1 29.8 63.6 27.9 62.1 26.6 64 26.5z" }
    Ink { fill: scene.sun; path: "M0 102c30 8 70 8 100 0v28H0z" }
    Ink { stroke: scene.lamp; line: 0.9; path: "M8 130v-21m-3 3 3 3 3-3m-6 5 3 3 3-3M22 130v-18m-3 3 3 3 3-3m-6 5 3 3 3-3M36 130v-16m-3 3 3 3 3-3m-6 5 3 3 3-3M50 130v-17m-3 3 3 3 3-3m-6 5 3 3 3-3M64 130v-16m-3 3 3 3 3-3m-6 5 3 3 3-3M78 130v-18m-3 3 3 3 3-3m-6 5 3 3 3-3M92 130v-21m-3 3 3 3 3-3m-6 5 3 3 3-3" }
}
