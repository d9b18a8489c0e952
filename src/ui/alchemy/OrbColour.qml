import QtQuick
import Quellmar

// How one of the four colours is drawn. Each has a sign too, so that none is told by its hue alone.
QtObject {
    property string name  // of an OrbType

    readonly property var look: ({
        red: { sign: "fire", light: "#E06E50", deep: "#A52A18", ink: "#FFFFFF" },
        blue: { sign: "water", light: "#4E9FC8", deep: "#134F82", ink: "#FFFFFF" },
        green: { sign: "wind", light: "#62AB6C", deep: "#1E5E38", ink: "#FFFFFF" },
        yellow: { sign: "light", light: "#FBE29A", deep: "#DFA52A", ink: "#4A3408", dayInk: "#9A6C00" }
    })[name] ?? { sign: "", light: "transparent", deep: "transparent", ink: "transparent" }
    readonly property color pageInk: Theme.dark ? look.light : look.dayInk ?? look.deep
}
