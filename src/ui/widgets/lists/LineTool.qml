import QtQuick
import Quellmar

// A small icon button at the end of a LineRow. While `can` is false it is pale, but stays and keeps the focus.
IconButton {
    required property LineRow line
    property bool can: true

    visible: !Theme.phone  // there the row has commands instead
    focusPolicy: line.focusPolicyInside
    width: 22
    height: line.height
    iconSize: 11
    ink: can ? Theme.generalBlack : Theme.grayToBlack
}
