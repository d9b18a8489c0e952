import QtQuick
import Quellmar

// A main tab, drawn as a ribbon at the page's edge. The current one has the page's colour.
TabButton {
    id: tab

    readonly property color ink: current ? Theme.generalBlack : Theme.clothInk
    readonly property real tip: width - (current || Theme.phone ? 1 : 2)

    implicitWidth: Theme.phone ? 62 : 84
    implicitHeight: Theme.phone ? 50 : 40

    Picture {
        anchors.fill: parent
        grid: Qt.size(tab.width, tab.height)
        Ink {
            fill: tab.current ? Theme.generalWhite : tab.hovered ? Theme.mainTabHover : Theme.mainTab
            path: `M0,0H${tab.tip}L${tab.tip - 7},${tab.height / 2}L${tab.tip},${tab.height}H0z`
        }
        Ink {
            shown: tab.current
            stroke: Theme.leaf
            line: 0.8
            path: `M0,.5H${tab.tip - 0.8}L${tab.tip - 7.6},${tab.height / 2}L${tab.tip - 0.8},${tab.height - 0.5}H0`
        }
    }
    Icon {
        x: Theme.phone ? 21 : 8
        y: Theme.phone ? 5 : (parent.height - height) / 2
        size: Theme.phone ? 22 : 16
        name: tab.icon.name
        color: tab.ink
    }
    Label {
        x: Theme.phone ? 7 : 27  // between the page's edge and the ribbon's notch
        y: Theme.phone ? 28 : 0
        width: (Theme.phone ? 57 : 74) - x
        height: Theme.phone ? 18 : parent.height
        horizontalAlignment: Theme.phone ? Text.AlignHCenter : Text.AlignLeft
        text: tab.text
        font.pixelSize: Theme.phone ? 13 : 12
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 10
        font.bold: tab.current
        color: tab.ink
    }
    Dot { visible: tab.fresh; due: tab.due; x: Theme.phone ? 43 : 20; y: Theme.phone ? 4 : 6 }
    FocusRing { visible: tab.visualFocus; anchors.margins: 1; radius: 3 }
}
