import QtQuick
import QtQuick.Templates as T
import QtQuick.Window as W
import Quellmar

// A scrollable area: by wheel and scroll bar on the PC, by touch on the phone.
Flickable {
    id: area

    readonly property Item focused: W.Window.activeFocusItem

    function scroll(by) { wheel.moveTo(contentY + by) }

    // Scrolls to the item that got the keyboard focus.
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
