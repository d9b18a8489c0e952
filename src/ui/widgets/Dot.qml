import QtQuick
import Quellmar

// Marks what is new since the player last looked.
Box {
    width: Theme.phone ? 8 : 7
    height: width
    radius: width / 2
    color: Theme.ember
}
