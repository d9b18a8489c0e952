import QtQuick
import Quellmar

// A horizontal row of items. If they don't fit, it has an arrow at each end, moves by whole pages and hides items
// that would be cut off.
Item {
    id: area

    default property alias content: strip.data
    property alias spacing: strip.spacing
    property real offset: 0
    property color ink: Theme.generalBlack  // of the arrows
    readonly property bool isLong: strip.width > width
    readonly property real arrow: isLong ? (Theme.phone ? 40 : 24) : 0
    readonly property real page: width - 2 * arrow
    readonly property real end: Math.max(0, strip.width - page)

    // Scrolls to the first item that begins at x or later.
    function moveTo(x) {
        const wanted = Math.max(0, Math.min(end, x))
        const first = Array.from(strip.children).find(thing => thing.width > 0 && thing.x > wanted - 1)
        offset = first ? first.x : wanted
    }
    function turn(pages) { moveTo(offset + pages * page) }
    // The width up to the last item that fits.
    function widthInSight() {
        const ends = Array.from(strip.children).map(thing => thing.x + thing.width - offset).filter(x => x > 0 && x < page + 1)
        return ends.length > 0 ? Math.max(...ends) : page
    }

    onEndChanged: moveTo(offset)

    Item {
        x: area.arrow
        width: area.isLong ? area.widthInSight() : area.page
        height: parent.height
        clip: area.isLong
        Row {
            id: strip
            x: -Math.round(area.offset / Theme.pixel) * Theme.pixel
            height: parent.height
        }
        WheelHandler {
            enabled: area.isLong
            target: null
            onWheel: event => area.turn(event.angleDelta.y < 0 ? 0.5 : -0.5)
        }
    }
    component Arrow: IconButton {
        objectName: "turn"
        focusPolicy: Qt.NoFocus  // the focused item is scrolled into view anyway
        visible: area.isLong
        width: area.arrow
        height: parent.height
        iconSize: Theme.phone ? 18 : 13
        ink: area.ink
    }
    Arrow {
        icon.name: "left"
        enabled: area.offset > 0
        onClicked: area.turn(-1)
    }
    Arrow {
        x: parent.width - width
        icon.name: "right"
        enabled: area.offset < area.end
        onClicked: area.turn(1)
    }
}
