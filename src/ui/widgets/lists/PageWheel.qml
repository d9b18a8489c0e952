import QtQuick
import Quellmar

// Scrolls a Flickable by the mouse wheel, without animation and by whole pixels. In the phone layout it also keeps what
// was tapped above the command strip.
WheelHandler {
    required property Flickable page
    property real step: 3 * Theme.rowHeight

    function moveTo(y) {
        const top = page.originY
        const end = top + Math.max(0, page.contentHeight + page.bottomMargin - page.height)
        page.contentY = Math.max(top, Math.min(end, Math.round(y / Theme.pixel) * Theme.pixel))
    }
    // The strip covers the page from this height down.
    function keepClear(thing, strip) {
        const hidden = thing.mapToItem(page, 0, thing.height).y + 4 - strip
        if (strip >= page.height || hidden <= 0) return
        page.bottomMargin = page.height - strip
        moveTo(page.contentY + hidden)
    }

    // Where the player left the page, and its height then. While one with fewer tabs is open, it is higher, and would
    // stand higher up afterwards.
    property real place: 0
    property real room: 0
    readonly property real now: page.contentY - page.originY
    readonly property real height: page.height
    onNowChanged: if (page.height === room) place = now
    onHeightChanged: {
        moveTo(page.originY + place)
        room = height
    }

    readonly property bool covered: Pointed.hasCommands
    onCoveredChanged: {
        if (covered || page.bottomMargin === 0) return
        page.bottomMargin = 0
        moveTo(page.contentY)
    }

    enabled: !page.interactive && page.contentHeight > page.height
    target: null
    onWheel: event => moveTo(page.contentY - (event.pixelDelta.y || event.angleDelta.y / 120 * step))
}
