import QtQuick
import Quellmar

// Warm Rocks: sit down anywhere, but ask first.
Land {
    id: land
    Ink { fill: land.sun; path: "M150 13a8 8 0 1 1-16 0 8 8 0 0 1 16 0z" }
    Ink { fill: land.farHill; path: "M0 28l26-12 22 8 30-16 26 14 34-8 28 10 24-6v34H0z" }
    Ink { fill: land.shore; path: "M24 42c4-14 18-20 34-18 10-10 28-10 38-2 8-4 16-4 22 0l10-4 2 4 8 1-6 4c-8 2-12 4-14 8l14 7z" }
    Ink { fill: land.sky; path: "M123 21.500h2v1.500h-2z" }
    Ink { stroke: land.trees; line: 1; path: "M44 30c8-4 14-4 20 0M66 26c8-5 16-5 24 0M50 36c10-4 22-4 32 0" }
    Ink { fill: land.wall; path: "M134 16c-3 0-3-4 0-4 1-3 6-3 6 0 4 0 4 4 1 4z" }
    Ink { fill: land.nearHill; path: "M0 42c50-5 120-5 190-1v11H0z" }
    Ink { fill: land.shore; path: "M156 41v-7l6-5 6 5v7z" }
    Ink { fill: land.lamp; path: "M160.500 34.500h3v3h-3z" }
    Ink { fill: land.water; path: "M30 47c30-3 90-3 120 0-20 4-100 4-120 0z" }
    Ink { stroke: land.glint; line: 0.9; path: "M52 47h18M90 48h22" }
}
