import QtQuick
import Quellmar

// The base of the large landscapes: their grid and colours, for both themes.
Picture {
    readonly property color skyTop: Theme.dark ? "#14232B" : "#CFE2DE"
    readonly property color skyFoot: Theme.dark ? "#2A4853" : "#F3EFDB"
    readonly property color farHills: Theme.dark ? "#233C46" : "#C6DBD5"
    readonly property color nearHills: Theme.dark ? "#20363F" : "#AECAC4"
    readonly property color banks: Theme.dark ? "#1D323A" : "#95B7B0"
    readonly property color shore: Theme.dark ? "#182A31" : "#739A93"
    readonly property color water: Theme.dark ? "#34586A" : "#BCDDE2"
    readonly property color glint: Theme.dark ? "#4F7888" : "#F4FBFB"
    readonly property color sun: Theme.dark ? "#E8E2C8" : "#F8E2B4"
    readonly property color dark: Theme.dark ? "#101C21" : "#47706A"
    readonly property color lamp: Theme.dark ? "#F4A077" : "#D9692F"
    readonly property color middleHills: Theme.dark ? "#2A4650" : "#B7D2CC"

    grid: Qt.size(1000, 600)
}
