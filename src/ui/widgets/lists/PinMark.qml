import QtQuick
import Quellmar

// Before the name of a row that is kept at the top.
Icon {
    x: 4
    size: 12
    line: 1.7
    name: "pin"
    color: Theme.faded
}
