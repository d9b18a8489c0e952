import QtQuick
import Quellmar

// How one of the four colours is drawn. Each has a sign too, so that none is told by its hue alone.
QtObject {
    property string name  // of an OrbType

    readonly property var look: ({
        red: { sign: "fire", light: "#E8785A", deep: "#B3321F", ink: "#FFFFFF" },
        blue: { sign: "water", light: "#62B0D6", deep: "#155C94", ink: "#FFFFFF" },
        green: { sign: "wind", light: "#7DBD82", deep: "#2A7045", ink: "#FFFFFF" },
        yellow: { sign: "light", light: "#FBE29A", deep: "#DFA52A", ink: "#4A3408", dayInk: "#9A6C00" }
    })[name] ?? { sign: "", light: "transparent", deep: "transparent", ink: "transparent" }
    readonly property color pageInk: Theme.dark ? look.light : look.dayInk ?? look.deep
}
