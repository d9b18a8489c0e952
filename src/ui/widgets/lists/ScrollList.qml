import QtQuick
import QtQuick.Templates as T
import Quellmar

// A list that may be longer than its place. The wheel and the bar move it on the PC, a finger on the phone.
ListView {
    id: list

    property bool scrolls: true

    function scroll(by) { wheel.moveTo(contentY + by) }
    // Rows that are replaced can move the list's origin away from what is shown, which would leave it blank.
    function keepInBounds() {
        if (!moving && (contentY < originY - 1 || contentY > originY + Math.max(0, contentHeight - height) + 1)) scroll(0)
    }

    onOriginYChanged: Qt.callLater(keepInBounds)
    onCountChanged: Qt.callLater(keepInBounds)
    clip: true
    interactive: Theme.phone && scrolls
    boundsBehavior: Flickable.StopAtBounds

    PageWheel { id: wheel; page: list }
    T.ScrollBar.vertical: PageBar {}
}
