import QtQuick
import Quellmar

// New since you last looked.
Box {
    width: Theme.phone ? 8 : 7
    height: width
    radius: width / 2
    color: Theme.ember
}
