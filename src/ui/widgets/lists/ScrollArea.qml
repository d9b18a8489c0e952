import QtQuick
import QtQuick.Templates as T
import Quellmar

// A scrollable area: by wheel and scroll bar on the PC, by touch on the phone.
Flickable {
    id: area

    property real news: 0  // how far down the last new thing is, 0 to 1

    function scroll(by) { wheel.moveTo(contentY + by) }
    function keepClear(thing, strip) { wheel.keepClear(thing, strip) }
    function press(event) {
        const steps = {
            [Qt.Key_Up]: -40, [Qt.Key_Down]: 40, [Qt.Key_PageUp]: -height * 0.9, [Qt.Key_PageDown]: height * 0.9,
            [Qt.Key_Home]: -contentHeight, [Qt.Key_End]: contentHeight
        }
        event.accepted = event.key in steps
        if (event.accepted) scroll(steps[event.key])
    }

    clip: true
    interactive: Theme.phone
    boundsBehavior: Flickable.StopAtBounds
    rebound: Transition {}  // at its end it takes the next tap at once
    contentHeight: contentItem.childrenRect.height
    contentWidth: width
    onContentHeightChanged: if (contentY > 0 && !moving) wheel.moveTo(contentY)

    PageWheel { id: wheel; page: area }
    T.ScrollBar.vertical: PageBar { news: area.news }
}
