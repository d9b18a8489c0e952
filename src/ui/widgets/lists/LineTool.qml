import QtQuick
import Quellmar

// A small icon button at the end of a LineRow. While `can` is false it is pale, but stays and keeps the focus. A tick
// tells what is in use, so it is never pale.
IconButton {
    required property LineRow line
    property bool can: true

    visible: !Theme.phone  // there the row has commands instead
    focusPolicy: line.focusPolicyInside
    width: 22
    height: line.height
    iconSize: 11
    ink: icon.name === "check" ? Theme.stream : can ? Theme.generalBlack : Theme.grayToBlack
}
