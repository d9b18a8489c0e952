import QtQuick
import Quellmar

// A small button at the end of a LineRow. What can't be done is pale, but keeps its place and the focus.
IconButton {
    required property LineRow line
    property bool can: true

    visible: !Theme.phone  // there, what is tapped has its commands
    focusPolicy: line.focusPolicyInside
    width: 22
    height: line.height
    iconSize: 11
    ink: can ? Theme.generalBlack : Theme.grayToBlack
}
