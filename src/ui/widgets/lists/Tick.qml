import QtQuick
import Quellmar

// Marks what is done, or in use.
Icon {
    size: 13
    line: 2
    name: "check"
    color: Theme.stream
}
