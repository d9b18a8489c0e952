import QtQuick
import Quellmar

// A tab inside a page: an area, or a page below a main tab.
Pressable {
    id: tab

    property bool current: checked
    property bool fresh: false
    property bool due: false
    property bool locked: false
    property bool close: false  // narrower, for many tabs
    readonly property int gap: close ? (Theme.phone ? 6 : 7) : (Theme.phone ? 12 : 10)

    implicitWidth: label.implicitWidth + 2 * gap + (locked ? 15 : 0)
    implicitHeight: Theme.areaHeight
    Accessible.role: Accessible.PageTab
    Accessible.selected: current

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
        x: tab.gap + (tab.locked ? 15 : 0)
        width: parent.width - x - 4
        height: parent.height
        text: tab.text
        font.bold: tab.current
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
    Dot { visible: tab.fresh; due: tab.due; x: parent.width - width - (tab.close ? 1 : 4); y: Theme.phone ? 6 : 4 }
    FocusRing { visible: tab.visualFocus; anchors.margins: 0; radius: 3 }
}
