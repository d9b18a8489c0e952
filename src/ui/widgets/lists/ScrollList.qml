import QtQuick
import QtQuick.Templates as T
import Quellmar

// A scrollable ListView: by wheel and scroll bar on the PC, by touch on the phone.
ListView {
    id: list

    property bool scrolls: true
    readonly property int lastNew: model?.lastNew ?? -1  // the place of the last new row; -1: none

    property alias place: wheel.place
    function scroll(by) { wheel.moveTo(contentY + by) }
    function keepClear(thing, strip) { if (scrolls) wheel.keepClear(thing, strip) }
    // Replacing rows can move the list's origin away from the visible part, which would then be blank.
    function keepInBounds() {
        if (!moving && (contentY < originY - 1 || contentY > originY + Math.max(0, contentHeight + bottomMargin - height) + 1)) scroll(0)
    }

    onOriginYChanged: Qt.callLater(keepInBounds)
    onCountChanged: Qt.callLater(keepInBounds)
    clip: true
    interactive: Theme.phone && scrolls
    boundsBehavior: Flickable.StopAtBounds

    PageWheel { id: wheel; page: list }
    T.ScrollBar.vertical: PageBar { news: list.count > 0 ? (list.lastNew + 0.5) / list.count : 0 }
}
