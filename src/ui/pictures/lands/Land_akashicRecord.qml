import QtQuick
import Quellmar

// The Margin: a life in print, with the edge of the page left blank.
Land {
    id: land
    Ink { fill: land.sun; path: "M172 13a7 7 0 1 1-14 0 7 7 0 0 1 14 0z" }
    Ink { fill: land.farHill; path: "M0 26c30-8 60-9 94-4s66 3 96-4v34H0z" }
    Ink { fill: land.shore; path: "M16 45c24-4 52-4 79 1 27-5 55-5 79-1l4 4H12z" }
    Ink { fill: land.wall; path: "M18 12c26-4 52-3 77 3v30c-25-5-51-5-77-2zM172 12c-26-4-52-3-77 3v30c25-5 51-5 77-2z" }
    // printed lines, which run like a river
    Ink { stroke: land.trees; line: 1.2; path: "M26 18c20-2 40-1 60 2M26 23c20-2 40-1 60 2M26 28c20-2 40-1 60 2M26 33c20-2 40-1 60 2M26 38c14-1.500 28-1 40 0M104 20c14-3 26-4 38-4M104 25c14-3 26-4 38-4M104 30c14-3 26-4 38-4M104 35c14-3 26-4 38-4M104 40c8-2 16-3 24-3.500" }
    Ink { stroke: land.shore; line: 0.8; path: "M95 15v30" }
    Ink { stroke: land.farHill; line: 0.8; path: "M148 13v29" }
    // a word in the margin, still wet, and the pen
    Ink { stroke: land.lamp; line: 1.5; path: "M153 23c2-2 3 2 5 0s3 2 5 0" }
    Ink { fill: land.shore; path: "M164 23c1-8 6-14 13-17-1 8-5 14-11 16l-3 4z" }
}
