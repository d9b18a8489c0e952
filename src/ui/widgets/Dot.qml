import QtQuick
import Quellmar

// A ring marks what is new since the player last looked, a solid dot what waits to be claimed or done.
Box {
    property bool due: false  // something to claim or to do

    width: (Theme.phone ? 8 : 7) + (due ? 2 : 0)
    height: width
    radius: width / 2
    color: due ? Theme.ember : "transparent"
    border: due ? Theme.generalWhite : Theme.fresh  // orange is too faint on the ribbons
    line: due ? 1 : 2
}
