import QtQuick
import Quellmar

// The progress through a dungeon as a boat on a river. Each completed floor has a burning lamp.
Land {
    id: voyage

    property string place  // the dungeon's folder
    property int floor: 1
    property int floors: 1  // 0: no run, and no boat
    readonly property real step: width * 0.72 / Math.max(1, floors)

    // For each folder, the building at the end and its lights
    readonly property var sights: ({
        out_of_town: ["M430 46v-12h3v12zM445 46v-12h3v12zM460 46v-12h3v12zM433 37h12v2.500h-12zM448 37h12v2.500h-12zM484 46v-14l14-11 14 11v14z", "M494 34h6v6h-6z"],
        training_room: ["M448 46v-17l28-13 28 13v17z", "M470 31h5v7h-5zM478 31h5v7h-5z"],
        lostlorn_forest: ["M432 46l11-27 11 27zM449 46l13-36 13 36zM470 46l10-26 10 26zM485 46l14-33 14 33zM508 46l10-24 10 24z", "M457 32h3v2h-3zM464 32h3v2h-3z"],
        hoarders_house: ["M456 46v-22l17-12 17 12v22zM492 46v-9h10v9zM494 37v-7h8v7zM504 46v-6h9v6zM440 46v-8h14v8zM443 38v-6h8v6z", "M469 27h7v7h-7z"],
        rocky_road: ["M432 46c1-12 17-14 20 0zM456 46c2-28 38-30 42 0zM502 46c1-11 16-11 18 0z", "M469 33h4v2h-4zM481 33h4v2h-4z"],
        moon_forest: ["M441 46v-7h-9l11-21 11 21h-9v7zM465 46v-7h-11l13-30 13 30h-11v7zM492 46v-7h-9l11-23 11 23h-9v7z", "M507 22a6 6 0 1 1 12 0 6 6 0 1 1-12 0z"],
        ruins: ["M440 46v-24h6v24zM456 46v-28h6v28zM472 46v-28h6v28zM436 18h46v-4h-46zM490 46v-12h6v12zM502 46c2-8 14-8 16 0z", "M464 38h6v8h-6z"],
        vast_desert: ["M424 46c20-14 48-16 72 0zM480 46c18-10 46-12 72-2v2zM462 34l12-16 12 16z", "M472 27l2-4 2 4v7h-4z"],
        valley: ["M426 46l12-34h16l8 34zM494 46l8-36h16l26 36zM457 20c12 7 30 7 42 0v2.500c-12 7-30 7-42 0z", "M474 25h5v5h-5z"],
        demon_castle: ["M440 46v-20h6v-5h5v5h6v-5h5v5h5v-11l9-10 9 10v11h5v-5h5v5h6v-5h5v5h6v20z", "M473 20h6v8h-6z"],
        tournament: ["M436 46v-15c12-7 64-7 76 0v15zM444 28v-16h2v16zM446 12l10 3.500-10 3.500zM500 28v-16h2v16zM502 12l10 3.500-10 3.500z", "M468 36h12v10h-12z"],
        classwork: ["M440 46v-15h24v-11l9-9 9 9v11h24v15z", "M470 22h6v6h-6z"],
        guardian: ["M448 46v-18a25 20 0 0 1 50 0v18z", "M469 30a4 4 0 1 1 8 0 4 4 0 0 1-2 3.400l2 8.600h-8l2-8.600a4 4 0 0 1-2-3.400z"],
        gameEvent: ["M450 46v-17c0-11 44-11 44 0v17z", "M450 32h19v2h-19zM475 32h19v2h-19zM469 31h6v7h-6z"],
        _event: ["M450 46v-17c0-11 44-11 44 0v17z", "M450 32h19v2h-19zM475 32h19v2h-19zM469 31h6v7h-6z"],
        vegetableGarden: ["M470 46v-26h2.500v26zM457 26h13v2.500h-13zM472.500 26h12.500v2.500h-12.500zM466 12h10v8h-10zM434 46c2-8 12-8 14 0zM448 46c2-8 12-8 14 0zM484 46c2-8 12-8 14 0zM500 46c2-8 12-8 14 0z", "M468 15h2v2h-2zM473 15h2v2h-2z"],
        swamp: ["M452 46c6-14 4-24-6-32 12 4 18 16 15 32zM450 26c-8-2-12 0-16 4 6-6 12-6 16-2zM480 46c10-6 30-6 38 0zM486 46v-18h1.500v18zM494 46v-22h1.500v22zM502 46v-16h1.500v16z", "M470 40h3v3h-3z"],
        dragonsMountain: ["M420 46l38-36 10 9 14-13 52 40z", "M470 46v-6c0-6 12-6 12 0v6z"],
        hermitsHouse: ["M456 34v-12l17-12 17 12v12zM459 34h3v12h-3zM484 34h3v12h-3zM498 46l8-22 8 22z", "M469 22h7v7h-7z"],
        A13MagicCity: ["M440 46v-20l8-10 8 10v20zM460 46v-28l9-11 9 11v28zM482 46v-22l8-10 8 10v22zM500 46v-14l7-8 7 8v14z", "M446 28h4v5h-4zM467 20h4v6h-4zM488 27h4v5h-4z"],
        A14FoodVault: ["M446 46v-19h50v19zM440 27l31-11 31 11zM452 22.700v-10.700h6v8.600z", "M466 33h10v13h-10z"]
    })
    readonly property color boat: Theme.dark ? "#0C1418" : "#2F4B47"
    readonly property var sight: sights[place] ?? sights.out_of_town

    grid: Qt.size(560, 62)

    Ink { fill: voyage.sky; path: "M0 0H560V62H0z" }
    Ink { fill: voyage.sun; path: "M404 15a9 9 0 1 1-18 0 9 9 0 0 1 18 0z" }
    Ink { fill: voyage.farHill; path: "M0 31c46-9 78-11 122-4s76 5 118-3 84-9 128-1 86 3 122-4 52-2 70 2v30H0z" }
    Ink { fill: voyage.nearHill; path: "M0 39c60-6 118-4 180-1s120-5 180-3 86 2 100-1c30-5 70-5 100-3v20H0z" }
    Ink { fill: voyage.water; path: "M0 43H560V62H0z" }
    Ink { fill: voyage.shore; path: "M408 46c20-3 90-3.500 152-2.500v6c-50 1.500-120 2-152-3.500z" }
    Ink { stroke: voyage.glint; line: 0.8; path: "M30 57h34M120 60h26M214 56h40M300 59.500h22M372 55h34M452 57h42M520 60h24" }
    Ink { fill: voyage.shore; path: voyage.sight[0] }
    Ink { fill: voyage.lamp; path: voyage.sight[1] }

    Repeater {
        model: voyage.floors <= 24 ? voyage.floors : 0
        Rectangle {
            required property int index
            x: 10 + voyage.step * (index + 0.5) - width / 2
            y: voyage.height * 0.78 - height / 2
            width: 4
            height: 4
            radius: 2
            color: index + 1 < voyage.floor ? voyage.lamp : voyage.shore
        }
    }
    Picture {
        visible: voyage.floors > 0
        x: 10 + voyage.step * (voyage.floor - 0.5) - width / 2
        y: voyage.height * 0.78 - height + 4
        width: height * 30 / 21
        height: voyage.height * 0.35
        grid: Qt.size(30, 21)
        Behavior on x { enabled: !Theme.still; NumberAnimation { duration: 300; easing.type: Easing.InOutQuad } }
        Ink { fill: voyage.boat; path: "M1 14h28l-5 6h-18z" }
        Ink { fill: voyage.boat; path: "M15 14c0-4 .5-6 3-7a2.700 2.700 0 1 1 2.500 0c2.500 1 3 3 3 7z" }
        Ink { stroke: voyage.boat; line: 1.2; path: "M7 14v-10" }
        Ink { fill: voyage.lamp; path: "M4.500 2h5v5h-5z" }
    }
}
