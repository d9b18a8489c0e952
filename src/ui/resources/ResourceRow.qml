import QtQuick
import Quellmar

// A resource with its amount and limit. Both are aligned to the slash, so that nothing moves when they change.
Pressable {
    id: row

    property string value
    property string maximum
    property real fill: -1         // 0 to 1; below 0 there is no gauge
    property bool full: false      // at its cap
    property int touch: 0          // what the row pointed at would do: 1 gives, -1 takes
    property real nameScale: 1
    property int change: 0         // what a click has just done: 1 gave, -1 took
    property bool pinned: false
    readonly property int line: Theme.resourceHeight
    signal rightClicked

    implicitHeight: line + (fill >= 0 ? 4 : 0)
    Accessible.name: row.maximum ? `${row.text} ${row.value}/${row.maximum}` : `${row.text} ${row.value}`

    RightClick { onTapped: row.rightClicked() }
    Loader {
        active: row.pinned && !mark.active
        sourceComponent: Icon { x: 2; y: 4; size: 11; line: 1.8; name: "pin"; color: Theme.faded }
    }
    Loader {
        id: mark
        readonly property int sign: row.change || row.touch
        active: sign !== 0
        anchors.fill: parent
        sourceComponent: Box {
            radius: 2
            color: mark.sign > 0 ? (row.change ? Theme.streamFlash : Theme.streamTint)
                                 : row.change ? Theme.costFlash : Theme.costTint
            Icon {
                x: 2
                size: 11
                line: 3
                name: mark.sign > 0 ? "plus" : "minus"
                color: mark.sign > 0 ? Theme.stream : Theme.cost
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
    Label {
        x: 15
        width: value.x - x - 4
        height: row.line
        text: row.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Math.min(10, font.pixelSize)
        font.pixelSize: Math.round((Theme.phone ? 13 : 12) * row.nameScale)
        font.bold: row.full
    }
    Figure {
        id: value
        x: (row.maximum ? maximum.x : parent.width - 6) - width
        height: row.line
        text: row.value
        font.pixelSize: Theme.smallSize
        font.bold: row.full
        color: row.full ? Theme.full : Theme.generalBlack
    }
    Aside {
        id: maximum
        x: parent.width - width - 3
        width: Theme.phone ? 50 : 43
        height: row.line
        text: row.maximum ? "/" + row.maximum : ""
        fontSizeMode: Text.HorizontalFit  // "/20.1Qa" is wider than "/20.1K"
        minimumPixelSize: 8
        font.family: Theme.numberFont
    }
    Loader {
        active: row.fill >= 0
        x: 15
        y: row.line - 1
        width: parent.width - 21
        height: 2.6
        sourceComponent: Gauge { value: row.fill; color: row.full ? Theme.full : Theme.stream }
    }
    RowFrame { focused: row.visualFocus }
}
