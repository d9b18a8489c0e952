import QtQuick
import Quellmar

// The whole river, from the spring to the sea, by day and by night. It covers all of what it lies on.
Vista {
    id: land

    readonly property real grow: Math.max(parent.width / 1000, parent.height / 600)

    anchors.centerIn: parent
    width: 1000 * grow
    height: 600 * grow

    Ink { fill: land.skyTop; fade: land.skyFoot; path: "M0 0H1000V340H0z" }
    Ink { fill: land.sun; path: "M854 268a46 46 0 1 1-92 0 46 46 0 0 1 92 0z" }
    Ink { shown: Theme.dark; fill: "#9FB4B4"; path: "M640 60h2.4v2.4h-2.4zM720 120h2v2h-2zM900 70h2.4v2.4h-2.4zM960 150h2v2h-2zM690 190h2v2h-2zM870 160h1.8v1.8h-1.8zM600 20h2v2h-2zM940 30h2v2h-2zM780 40h2v2h-2z" }
    // the sea
    Ink { fill: land.water; path: "M0 286H1000V600H0z" }
    Ink { stroke: land.glint; line: 1.4; path: "M762 300h74M812 311h104M736 324h56M866 330h80M700 344h66M806 352h110M748 372h50" }
    // far range with the spring
    Ink { fill: land.farHills; path: "M0 176c56-24 92-70 146-80 46 10 74 62 124 74 48-12 78-44 116-44 56 14 96 70 166 98 60 24 130 44 204 62H0z" }
    Ink { fill: land.middleHills; path: "M0 238c70-26 140-30 210-14s110 2 176-4 130 22 190 40 96 22 130 26c-26 14-70 22-116 26-84 4-150-5-206-3-40 1-60 2-92 3h-62c-60 0-110-6-230-2z" }
    // near hills
    Ink { fill: land.nearHills; path: "M0 336C110 318 260 314 380 322c70 5 132 8 134 20 2 14-86 12-122 32-38 22 2 50 0 96-2 44-30 90-52 130H0z" }
    Ink { fill: land.nearHills; path: "M1000 366c-70 0-150 6-200 30-70 34-100 90-86 204h286z" }
    // the young river coming down
    Ink { fill: land.water; path: "M268 171c4 16-10 24-4 38 8 18 44 22 44 42 0 20-14 38 22 61h-146c44-10 74-38 74-59 0-14-34-20-38-38-3-14 30-26 48-44z" }
    Ink { fill: land.banks; path: "M0 372c90-20 200-12 268 18 60 28 76 56 60 100-10 30-28 66-46 110H0z" }
    Ink { fill: land.banks; path: "M1000 420c-70-2-150 16-184 56-26 32-30 76-24 124h208z" }
    Ink { fill: land.shore; path: "M0 476c80-20 160-10 208 28 30 24 34 58 22 96H0zM1000 486c-60 0-110 18-132 50-14 20-14 44-10 64h142z" }
    Ink { stroke: land.glint; line: 1.6; path: "M470 384h60M560 368h70M600 412h60M452 430h58M520 462h90M430 500h56M610 508h60M490 540h84M420 572h60M560 580h90" }
    // boat
    Ink { fill: land.dark; path: "M560 446h62l-10 13h-42z" }
    Ink { fill: land.dark; path: "M595 446c0-9 1-14 6-16a5.2 5.2 0 1 1 5 0c5 2 6 7 6 16z" }
    Ink { stroke: land.dark; line: 2; path: "M574 446v-28" }
    Ink { fill: land.lamp; path: "M569.5 417h9v10h-9z" }
    // ferry house
    Ink { fill: land.dark; path: "M874 424v-19l17-15 17 15v19zM868 424h46v2.5h-46z" }
    Ink { fill: land.lamp; path: "M886.5 408h9v10h-9z" }
}
