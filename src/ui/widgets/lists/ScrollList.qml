import QtQuick
import QtQuick.Templates as T
import Quellmar

// A list that may be longer than its place. The wheel and the bar move it on the PC, a finger on the phone.
ListView {
    id: list

    property bool scrolls: true

    function scroll(by) { wheel.moveTo(contentY + by) }

    clip: true
    interactive: Theme.phone && scrolls
    boundsBehavior: Flickable.StopAtBounds

    PageWheel { id: wheel; page: list }
    T.ScrollBar.vertical: PageBar {}
}
