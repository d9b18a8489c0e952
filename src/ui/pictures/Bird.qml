import QtQuick
import Quellmar

// The kingfisher. In full colour it belongs to the title; elsewhere it is `tonal`, nearly one with the cloth.
Picture {
    id: bird

    property bool tonal: false
    readonly property color back: tonal ? (Theme.dark ? "#31505A" : "#86A7A1") : "#0F6B80"
    readonly property color wing: tonal ? (Theme.dark ? "#294650" : "#7A9C96") : "#0A5567"
    readonly property color belly: tonal ? (Theme.dark ? "#3D5C65" : "#9DBAB4") : "#D9692F"
    readonly property color white: tonal ? (Theme.dark ? "#52727B" : "#DCE9E6") : "#FFFFFF"
    readonly property color ink: tonal ? (Theme.dark ? "#4A6A73" : "#5F827C") : Theme.dark ? "#0A0E10" : "#14191C"
    readonly property color bill: tonal ? ink : Theme.dark ? "#9DB0B0" : "#14191C"

    implicitWidth: 100
    implicitHeight: 100
    grid: Qt.size(100, 100)

    Ink { stroke: bird.ink; line: 1.6; path: "M46 72l1.5 5M52 73l1.5 4" }
    Ink { fill: bird.belly; path: "M27 32C21 45 22 58 32 66c7 6 17 9 29 8 4-8 0-26-12-40z" }
    Ink { fill: bird.back; path: "M24 27C26 17 35 11 45 12c11 1 18 9 20 19 2 9 8 17 13 25 4 7 8 16 9 24l-6-2c-8-4-18-8-25-16-8-9-12-19-18-27-4-3-9-5-14-8z" }
    Ink { fill: bird.white; path: "M25 30c-1.5 6-.5 10 2 14 5.5 0 10.5-3 12.5-8l-5-5z" }
    Ink { fill: bird.belly; path: "M36.5 25.5c5-1.5 10 0 13 3.5-3 3-8.5 3.5-13 1.5z" }
    Ink { fill: bird.white; path: "M49.5 29c4 1 6 4 6 8-4 0-8-2-10-5z" }
    Ink { fill: bird.bill; path: "M26.5 25.5 1 33.5 26 32.5z" }
    Ink { fill: bird.ink; path: "M35 23.5a2.2 2.2 0 1 1-4.4 0 2.2 2.2 0 0 1 4.4 0z" }
    Ink { fill: bird.wing; path: "M50 36c8 4 14 12 19 22 2 5 5 10 8 14-9-2-17-7-22-15-4-6-6-14-5-21z" }
}
