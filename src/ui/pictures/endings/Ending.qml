import QtQuick
import Quellmar

// The base of the endings' pictures. Each scenario has its own file, named after it. They are also the background of
// the title screen, whose menu covers the left third.
Vista {
    id: land

    readonly property color wall: Theme.dark ? "#3D5D69" : "#F4F7F2"  // whitewash, paper, ice
    readonly property color path: Theme.dark ? "#35505A" : "#EBE6CC"
    readonly property color deep: Theme.dark ? "#4A8192" : "#5FA0B0"
    readonly property color white: Theme.dark ? "#FFF6EC" : "#FFFFFF"

    Ink { fill: land.skyTop; fade: land.skyFoot; path: "M0 0H1000V400H0z" }
    Ink { shown: Theme.dark; fill: "#9FB4B4"; path: "M640 60h2.4v2.4h-2.4zM520 110h2v2h-2zM900 70h2.4v2.4h-2.4zM960 150h2v2h-2zM340 130h2v2h-2zM120 90h2v2h-2zM460 30h2v2h-2zM230 40h2v2h-2zM780 40h2v2h-2z" }
}
