import QtQuick
import Quellmar

// A tab inside a page: an area, or a page below a main tab.
TabButton {
    id: tab

    property bool close: false  // narrower
    property int among: 1       // so many tabs; many are narrower still
    readonly property bool crowded: among > 9
    readonly property int head: locked ? 15 : 0  // room for the lock
    readonly property int gap: among > 16 ? (Theme.phone ? 4 : 7) : crowded ? (Theme.phone ? 3 : 4) : close ? (Theme.phone ? 6 : 7) : Theme.phone ? 12 : 10

    implicitWidth: Math.max(Theme.phone ? 40 : 0, label.implicitWidth + 2 * gap + head)
    implicitHeight: crowded && !Theme.phone ? 24 : Theme.areaHeight

    Icon {
        visible: tab.locked
        x: 8
        size: 12
        name: "lock"
        color: Theme.faded
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: label
        x: tab.head + (tab.crowded ? (parent.width - tab.head - implicitWidth) / 2 : tab.gap)
        width: parent.width - x - Math.min(4, tab.gap)
        height: parent.height
        text: tab.text
        font.pixelSize: tab.crowded ? (Theme.phone ? 13 : 12) : Theme.textSize
        font.bold: tab.current && !tab.crowded  // wider, which would move the others into another line
        color: tab.current || tab.hovered ? Theme.generalBlack : Theme.faded
    }
    Rule {
        visible: tab.current
        x: tab.gap - 2
        y: parent.height - (Theme.phone ? 6 : 3)
        width: parent.width - 2 * x
        thickness: Theme.phone ? 3 : 2.6
        color: Theme.generalBlack
    }
    Dot {
        visible: tab.fresh
        due: tab.due
        x: label.x + Math.min(label.implicitWidth, label.width) - 1
        y: Theme.phone ? 6 : tab.crowded ? 2 : 4
    }
    FocusRing { visible: tab.visualFocus; anchors.margins: 0; radius: 3 }
}
