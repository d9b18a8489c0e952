import QtQuick
import Quellmar

// The picture on a tarot card. Each card has its own, in the file named after it; this is what they are drawn
// with. Cards are printed: they look the same in both themes.
Picture {
    readonly property color sky: "#E4EFEA"
    readonly property color dawn: "#F8ECD4"
    readonly property color farHill: "#C5DAD4"
    readonly property color nearHill: "#AECAC4"
    readonly property color trees: "#8FB3AC"
    readonly property color water: "#BFE0E4"
    readonly property color shore: "#4F7A74"
    readonly property color ink: "#1F3235"
    readonly property color sun: "#F3CF85"
    readonly property color lamp: "#D9692F"
    readonly property color blue: "#0F6B80"
    readonly property color white: "#FCFDFB"
    readonly property color skin: "#EFC7A2"
    readonly property color night: "#1D313B"
    readonly property color nightHill: "#2C4A57"
    readonly property color nightWater: "#3E6672"
    readonly property color moon: "#E8E2C8"

    grid: Qt.size(100, 130)
    radius: 2
}
