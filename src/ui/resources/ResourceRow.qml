import QtQuick
import Quellmar

// A resource with its amount and limit. Both are aligned to the slash, so that nothing moves when they change.
Pressable {
    id: resource

    required property var row  // a ResourceLine
    readonly property int change: row.change
    readonly property int lineHeight: Theme.resourceHeight
    property string heard  // the amount for screen readers, which repeat each change of what has the focus

    text: row.name
    rowId: row.id
    onPressAndHold: if (Theme.phone) screen.pin(row.id)
    implicitHeight: lineHeight + (row.fill >= 0 ? 4 : 0)
    Accessible.name: `${text} ${heard}`

    Binding on heard {
        when: !resource.activeFocus
        value: resource.row.maximum ? `${resource.row.value}/${resource.row.maximum}` : resource.row.value
        restoreMode: Binding.RestoreNone
    }

    RightClick { onTapped: resource.screen.pin(resource.row.id) }
    Loader {
        active: resource.row.pinned && !mark.active
        sourceComponent: Icon { x: 2; y: 4; size: 11; line: 1.8; name: "pin"; color: Theme.faded }
    }
    Loader {
        id: mark
        readonly property int sign: resource.change || resource.row.touch
        active: sign !== 0
        anchors.fill: parent
        sourceComponent: Box {
            radius: 2
            color: mark.sign > 0 ? (resource.change ? Theme.streamFlash : Theme.streamTint)
                                 : resource.change ? Theme.costFlash : Theme.costTint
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
        height: resource.lineHeight
        text: resource.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Math.min(10, font.pixelSize)
        font.pixelSize: Math.round((Theme.phone ? 13 : 12) * resource.row.nameScale)
        font.bold: resource.row.full
    }
    Figure {
        id: value
        x: (resource.row.maximum ? maximum.x : parent.width - 6) - width
        height: resource.lineHeight
        text: resource.row.value
        font.pixelSize: Theme.smallSize
        font.bold: resource.row.full
        color: resource.row.full ? Theme.full : Theme.generalBlack
    }
    Aside {
        id: maximum
        x: parent.width - width - 3
        width: Theme.phone ? 50 : 43
        height: resource.lineHeight
        text: resource.row.maximum ? "/" + resource.row.maximum : ""
        fontSizeMode: Text.HorizontalFit  // "/20.1Qa" is wider than "/20.1K"
        minimumPixelSize: 8
        font.family: Theme.numberFont
    }
    Loader {
        active: resource.row.fill >= 0
        x: 15
        y: resource.lineHeight - 1
        width: parent.width - 21
        height: 2.6
        sourceComponent: Gauge { value: resource.row.fill; color: resource.row.full ? Theme.full : Theme.stream }
    }
    RowFrame { focused: resource.visualFocus }
}
