import QtQuick
import Quellmar

// The frame around a row: thick if selected by a tap, blue for the keyboard focus, thin for the mouse.
Box {
    property bool selected: false
    property bool focused: false
    property bool hovered: false

    visible: selected || focused || hovered
    anchors { fill: parent; bottomMargin: Theme.line(0.8) }  // in whole pixels, it could reach beneath the next row
    radius: selected ? 4 : 3
    line: selected ? 2.4 : focused ? 1.6 : 1
    border: selected ? Theme.chosen : focused ? Theme.stream : Theme.generalBlack
}
