import QtQuick
import QtQuick.Templates as T
import Quellmar

// The scroll bar of whatever is longer than its place.
T.ScrollBar {
    id: bar

    visible: size < 1
    implicitWidth: 8
    minimumSize: 24 / Math.max(24, height)
    contentItem: Item {
        Box {
            readonly property bool awake: bar.hovered || bar.pressed
            x: 3
            width: awake ? 5 : 3
            height: parent.height
            radius: 2.5
            color: awake ? Theme.faded : Theme.grayToBlack
        }
    }
}
