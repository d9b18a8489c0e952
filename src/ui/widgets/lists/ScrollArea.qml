import QtQuick
import QtQuick.Templates as T
import Quellmar

// A part of the page that is longer than its place. The wheel and the bar move it on the PC, a finger on the
// phone.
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
