import QtQuick
import Quellmar

// The base of the small pictures beside an area's name: its grid and colours, with sky, hills and water. Each area
// has its own file, named after it.
Picture {
    id: land

    readonly property color sky: Theme.dark ? "#1D313B" : "#E4EFEA"
    readonly property color farHill: Theme.dark ? "#294450" : "#C5DAD4"
    readonly property color nearHill: Theme.dark ? "#223B45" : "#AECAC4"
    readonly property color trees: Theme.dark ? "#1B3039" : "#8FB3AC"
    readonly property color water: Theme.dark ? "#3E6672" : "#BFE0E4"
    readonly property color shore: Theme.dark ? "#16262D" : "#4F7A74"
    readonly property color sun: Theme.dark ? "#E8E2C8" : "#F6DDA6"
    readonly property color lamp: Theme.dark ? "#F4A077" : "#D9692F"
    readonly property color glint: Theme.dark ? "#5D8792" : "#F4FBFB"
    readonly property color wall: Theme.dark ? "#314E59" : "#F4F7F2"  // whitewash, paper, ice

    implicitWidth: 192
    implicitHeight: 54
    grid: Qt.size(190, 52)
    radius: 2

    Ink { fill: land.sky; path: "M0 0H190V52H0z" }
    Box { anchors.fill: parent; radius: 2; border: Theme.blackGray }
}
