import QtQuick
import QtQuick.Templates as T
import Quellmar

// The map can be moved by dragging or with the wheel, and zoomed with Ctrl and the wheel.
FocusScope {
    id: page

    required property var screen
    readonly property int noBox: -1
    property real nearness: 0.5                      // the zoom, 0 to 1
    property bool overview: false                    // still farther: all of the map's height is in sight
    readonly property real zoom: overview ? Math.min(0.4, view.height / screen.size.height) : 0.5 + 0.5 * nearness

    function setNearness(now, x, y) {  // the point at x, y of the view stays in place
        const left = (view.contentX + x) / zoom, top = (view.contentY + y) / zoom  // zooming may move the view
        overview = false
        nearness = Math.max(0, Math.min(1, now))
        moveTo(left * zoom - x, top * zoom - y)
    }
    function goNearer() { setNearness(overview ? 0 : nearness + 0.1, view.width / 2, view.height / 2) }
    function goFarther() {
        if (nearness > 0.01) return setNearness(nearness - 0.1, view.width / 2, view.height / 2)
        const middle = (view.contentX + view.width / 2) / zoom
        overview = true
        moveTo(middle * zoom - view.width / 2, 0)
    }
    function moveTo(x, y) {
        view.contentX = Math.max(0, Math.min(view.contentWidth - view.width, x))
        view.contentY = Math.max(view.highest, Math.min(view.lowest, y))
    }
    function goToday() {  // shows more of the known steps than of the unknown ones
        moveTo(screen.today.x * zoom - view.width * 0.7, screen.today.y * zoom - view.height / 2)
    }
    // The pointer or the arrow keys are on this box.
    function point(node) {
        if (node === box.rowId) return
        box.pointed = false
        box.rowId = node
        box.pointed = node !== noBox
    }
    function step(right, down) {
        const from = box.rowId !== noBox ? box.rowId : screen.at(screen.today.x, screen.today.y)
        const to = screen.beside(from, right, down)
        const place = screen.place(to)
        const x = place.x * zoom, y = place.y * zoom
        moveTo(Math.max(x + place.width * zoom + 30 - view.width, Math.min(x - 30, view.contentX)),
               Math.max(y + place.height * zoom + 30 - view.height, Math.min(y - 30, view.contentY)))
        point(to)
    }

    focus: true
    Component.onCompleted: Qt.callLater(goToday)
    onVisibleChanged: if (visible) goToday(); else point(page.noBox)
    Keys.onLeftPressed: step(-1, 0)
    Keys.onRightPressed: step(1, 0)
    Keys.onUpPressed: step(0, -1)
    Keys.onDownPressed: step(0, 1)
    Keys.onPressed: event => {
        if (event.key === Qt.Key_Plus) goNearer()
        else if (event.key === Qt.Key_Minus) goFarther()
        else if (event.key === Qt.Key_Home) goToday()
        else return
        event.accepted = true
    }

    Flickable {
        id: view
        objectName: "map"
        anchors { fill: parent; rightMargin: 10; bottomMargin: tools.height + 4 }
        clip: true
        activeFocusOnTab: true
        boundsBehavior: Flickable.StopAtBounds
        rebound: Transition {}  // at its end it takes the next tap at once

        // Most of the map's area is empty. It can't be moved up or down to where the middle of the view has nothing.
        readonly property point reach: page.screen.reach((contentX + width / 4) / page.zoom, (contentX + width * 3 / 4) / page.zoom)
        readonly property real middle: Math.round((reach.x + reach.y) / 2 * page.zoom - height / 2)
        readonly property real highest: Math.max(0, Math.min(middle, Math.floor(reach.x * page.zoom) - 30, contentHeight - height))
        readonly property real lowest: Math.max(highest, Math.min(contentHeight - height, Math.max(middle, Math.ceil(reach.y * page.zoom) + 30 - height)))
        topMargin: -highest
        bottomMargin: lowest + height - contentHeight

        contentWidth: Math.max(width, Math.ceil(page.screen.size.width * page.zoom))
        contentHeight: Math.max(height, Math.ceil(page.screen.size.height * page.zoom))
        onMovementStarted: page.point(page.noBox)
        Accessible.role: Accessible.Graphic
        Accessible.name: page.screen.name(box.rowId)

        MapSheet {
            id: sheet
            x: view.contentX
            y: view.contentY
            width: view.width
            height: view.height
            map: page.screen
            corner: Qt.point(view.contentX, view.contentY)
            zoom: page.zoom
            pointed: box.rowId
            font: Qt.font({ family: Theme.textFont, pixelSize: Theme.phone ? 15 : 13 })
            headingFont: Qt.font({ family: Theme.headingFont, pixelSize: Theme.headingSize })
            inks: ({
                text: Theme.generalBlack, faded: Theme.faded, line: Theme.grayToDarkerGray, frame: Theme.blackGray,
                region: Theme.stripe, page: Theme.generalWhite, cleared: Theme.whiteToDarkGray, clearedText: Theme.blackToDarkerBlack,
                other: Theme.grayToBlack, mist: Qt.tint(Theme.stripe, Qt.alpha(Theme.grayToBlack, 0.4)), ember: Theme.ember, stream: Theme.stream, way: "#EB0000"
            })
        }
        // The boxes are painted, so one item stands for whichever is pointed at or tapped.
        Pressable {
            id: box
            visible: pointed
            readonly property rect place: page.screen.place(rowId)
            x: place.x * page.zoom
            y: place.y * page.zoom
            width: place.width * page.zoom
            height: place.height * page.zoom
            pointed: false
            hoverEnabled: false
            focusPolicy: Qt.NoFocus
            screen: page.screen
            text: page.screen.name(rowId)
        }
        HoverHandler {
            enabled: !Theme.phone && !view.moving
            onPointChanged: page.point(hovered ? page.screen.at(point.position.x / page.zoom, point.position.y / page.zoom) : page.noBox)
            onHoveredChanged: if (!hovered) page.point(page.noBox)
        }
        TapHandler {
            onTapped: point => {
                view.forceActiveFocus()
                const node = page.screen.at(point.position.x / page.zoom, point.position.y / page.zoom)
                if (!Theme.phone || node < 0) return
                page.point(node)
                Pointed.tapped = box
                box.act()
            }
        }
        T.ScrollBar.vertical: PageBar { parent: page; x: page.width - width; height: view.height }  // beside the boxes
    }
    WheelHandler {
        target: null
        acceptedModifiers: Qt.ControlModifier
        onWheel: event => page.setNearness(page.nearness + event.angleDelta.y / 1200, event.x, event.y)
    }
    WheelHandler {
        target: null
        acceptedModifiers: Qt.NoModifier
        onWheel: event => {
            const right = -(event.pixelDelta.x || event.angleDelta.x * 0.6)
            const down = -(event.pixelDelta.y || event.angleDelta.y * 0.6)
            if (view.highest < view.lowest) page.moveTo(view.contentX + right, view.contentY + down)
            else page.moveTo(view.contentX + right + down, view.contentY)  // all of its height is in sight
        }
    }
    WheelHandler {
        target: null
        acceptedModifiers: Qt.ShiftModifier
        onWheel: event => page.moveTo(view.contentX - (event.angleDelta.y || event.angleDelta.x) * 0.6, view.contentY)
    }
    PinchHandler {
        property real before: 1
        target: null
        onActiveChanged: before = page.zoom
        onActiveScaleChanged: page.setNearness((before * activeScale - 0.5) / 0.5, centroid.position.x, centroid.position.y)
    }

    Row {
        id: tools
        anchors { right: parent.right; bottom: parent.bottom }
        height: Theme.phone ? 40 : 28
        spacing: 4
        Button {
            objectName: "today"
            icon.name: "boat"
            text: Say.name("OtherKind.Current")
            onClicked: page.goToday()
        }
        IconButton {
            objectName: "farther"
            icon.name: "minus"
            text: page.screen.name(page.noBox) + " -"
            height: parent.height
            enabled: !page.overview
            onClicked: page.goFarther()
        }
        Slider {
            id: slider
            anchors.verticalCenter: parent.verticalCenter
            value: page.nearness
            MouseArea {
                anchors.fill: parent
                anchors.margins: -6
                preventStealing: true
                function set(x) {
                    page.setNearness((x - 6 - slider.knob / 2) / (slider.width - slider.knob), view.width / 2, view.height / 2)
                }
                onPressed: mouse => set(mouse.x)
                onPositionChanged: mouse => set(mouse.x)
            }
        }
        IconButton {
            objectName: "nearer"
            icon.name: "plus"
            text: page.screen.name(page.noBox) + " +"
            height: parent.height
            enabled: page.nearness < 1
            onClicked: page.goNearer()
        }
    }
}
