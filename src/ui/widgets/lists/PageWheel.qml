import QtQuick
import Quellmar

// Scrolls a Flickable by the mouse wheel, without animation and by whole pixels.
WheelHandler {
    required property Flickable page
    property real step: 3 * Theme.rowHeight

    function moveTo(y) {
        const top = page.originY
        const end = top + Math.max(0, page.contentHeight - page.height)
        page.contentY = Math.round(Math.max(top, Math.min(end, y)) / Theme.pixel) * Theme.pixel
    }

    enabled: !page.interactive && page.contentHeight > page.height
    target: null
    onWheel: event => moveTo(page.contentY - (event.pixelDelta.y || event.angleDelta.y / 120 * step))
}
