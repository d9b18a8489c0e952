import QtQuick
import QtQuick.Templates as T
import QtQuick.Window as W
import Quellmar

// A scrollable ListView: by wheel and scroll bar on the PC, by touch on the phone. When the row with the ring goes, the
// one that takes its place gets it, if the list has a go().
ListView {
    id: list

    property bool scrolls: true
    readonly property int lastNew: model?.lastNew ?? -1  // the place of the last new row; -1: none

    function scroll(by) { wheel.moveTo(contentY + by) }
    function keepClear(thing, strip) { if (scrolls) wheel.keepClear(thing, strip) }
    // Replacing rows can move the list's origin away from the visible part, which would then be blank.
    function keepInBounds() {
        if (!moving && (contentY < originY - 1 || contentY > originY + Math.max(0, contentHeight + bottomMargin - height) + 1)) scroll(0)
    }

    function rowWithFocus() {
        let row = W.Window.activeFocusItem
        while (row && row.parent !== contentItem) row = row.parent
        return row
    }
    Connections {
        target: list.model
        function onRowsAboutToBeRemoved(parent, first, last) {
            const row = list.W.Window.activeFocusItem?.visualFocus ? list.rowWithFocus() : null
            if (!(row?.index >= first && row.index <= last)) return
            const place = row.index, control = row.at
            Qt.callLater(() => list.go?.(Math.min(place, list.count - 1), control))
        }
    }

    onOriginYChanged: Qt.callLater(keepInBounds)
    onCountChanged: Qt.callLater(keepInBounds)
    clip: true
    interactive: Theme.phone && scrolls
    boundsBehavior: Flickable.StopAtBounds
    rebound: Transition {}  // at its end it takes the next tap at once

    PageWheel { id: wheel; page: list }
    T.ScrollBar.vertical: PageBar { news: list.count > 0 ? (list.lastNew + 0.5) / list.count : 0 }
}
