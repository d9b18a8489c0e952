import QtQuick
import QtQuick.Templates as T
import QtQuick.Window as W
import Quellmar

// A part of the page that is longer than its place. The wheel and the bar move it on the PC, a finger on the
// phone.
Flickable {
    id: area

    readonly property Item focused: W.Window.activeFocusItem

    function scroll(by) { wheel.moveTo(contentY + by) }

    // What the keyboard reaches comes into sight.
    onFocusedChanged: {
        let holder = focused?.visualFocus ? focused : null
        while (holder && holder !== contentItem) holder = holder.parent
        if (!holder) return
        const top = focused.mapToItem(contentItem, 0, 0).y
        wheel.moveTo(Math.min(top, Math.max(contentY, top + focused.height - height)))
    }

    clip: true
    interactive: Theme.phone
    boundsBehavior: Flickable.StopAtBounds
    contentHeight: contentItem.childrenRect.height
    contentWidth: width
    onContentHeightChanged: if (contentY > 0 && !moving) wheel.moveTo(contentY)

    PageWheel { id: wheel; page: area }
    T.ScrollBar.vertical: PageBar {}
}
