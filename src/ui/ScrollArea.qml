import QtQuick
import QtQuick.Templates as T
import Quellmar

// A part of the page that is longer than its place. The wheel and the bar move it on the PC, a finger on
// the phone; it always stops on whole pixels.
Flickable {
    id: area

    property real step: 3 * Theme.rowHeight

    function show(item) {
        const top = item.mapToItem(contentItem, 0, 0).y
        moveTo(Math.min(top, Math.max(contentY, top + item.height - height)))
    }
    function moveTo(y) {
        contentY = Math.round(Math.max(0, Math.min(contentHeight - height, y)) / Theme.pixel) * Theme.pixel
    }

    clip: true
    interactive: Theme.phone
    boundsBehavior: Flickable.StopAtBounds
    contentHeight: contentItem.childrenRect.height
    contentWidth: width
    onContentHeightChanged: if (contentY > 0) moveTo(contentY)

    WheelHandler {
        enabled: !area.interactive && area.contentHeight > area.height
        target: null
        onWheel: event => area.moveTo(area.contentY - (event.pixelDelta.y || event.angleDelta.y / 120 * area.step))
    }
    T.ScrollBar.vertical: T.ScrollBar {
        id: bar
        visible: size < 1
        implicitWidth: 8
        minimumSize: 24 / height
        contentItem: Item {
            Box {
                x: 3
                width: bar.hovered || bar.pressed ? 5 : 3
                height: parent.height
                radius: 2.5
                color: bar.hovered || bar.pressed ? Theme.faded : Theme.grayToBlack
            }
        }
    }
}
