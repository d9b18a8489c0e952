import QtQuick
import QtQuick.Templates as T
import Quellmar

// A scrollable area: by wheel and scroll bar on the PC, by touch on the phone.
Flickable {
    id: area

    function scroll(by) { wheel.moveTo(contentY + by) }

    clip: true
    interactive: Theme.phone
    boundsBehavior: Flickable.StopAtBounds
    contentHeight: contentItem.childrenRect.height
    contentWidth: width
    onContentHeightChanged: if (contentY > 0 && !moving) wheel.moveTo(contentY)

    PageWheel { id: wheel; page: area }
    T.ScrollBar.vertical: PageBar {}
}
