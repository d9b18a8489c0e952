import QtQuick
import Quellmar

// The icon before the name of a pinned row.
Icon {
    x: 4
    size: 12
    line: 1.7
    name: "pin"
    color: Theme.faded
}
