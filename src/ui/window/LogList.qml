import QtQuick
import Quellmar

// A list that new lines are added to. It scrolls along, unless the player has scrolled back.
ScrollList {
    id: log

    function follow() { Qt.callLater(positionViewAtEnd) }

    activeFocusOnTab: true
    currentIndex: -1  // the focus is on the list, not on a line
    Accessible.role: Accessible.List
    onHeightChanged: follow()
    Component.onCompleted: positionViewAtEnd()
    Keys.onPressed: event => {
        const steps = {
            [Qt.Key_Up]: -40, [Qt.Key_Down]: 40, [Qt.Key_PageUp]: -height * 0.9,
            [Qt.Key_PageDown]: height * 0.9, [Qt.Key_Space]: height * 0.9
        }
        if (event.key in steps) scroll(steps[event.key])
        else if (event.key === Qt.Key_Home) positionViewAtBeginning()
        else if (event.key === Qt.Key_End) positionViewAtEnd()
        else return
        event.accepted = true
    }
    Connections {
        target: log.model
        function onRowsAboutToBeInserted() {
            if (log.contentY + log.height > log.originY + log.contentHeight - 2) log.follow()
        }
    }
}
