import QtQuick
import QtQuick.Templates as T
import Quellmar

// The scroll bar. While there is more above or below, it also fades out the first or last line, and a dot shows where
// something new is below.
T.ScrollBar {
    id: bar

    property real news: 0  // how far down the last new row is, 0 to 1

    visible: size < 1
    implicitWidth: 8
    minimumSize: 24 / Math.max(24, height)
    background: Item {
        Rule { x: 4; standing: true; height: parent.height }
        component Fade: Rectangle {
            property bool above: false
            x: -bar.x
            width: bar.x
            height: above ? 8 : 14
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.generalWhite, above ? 0.9 : 0) }
                GradientStop { position: 1; color: Qt.alpha(Theme.generalWhite, above ? 0 : 0.9) }
            }
        }
        Dot {
            objectName: "newBelow"
            visible: bar.news > bar.position + bar.size
            x: 0
            y: Math.min(bar.news * parent.height, parent.height - height)
        }
        Fade { visible: bar.position * bar.height > bar.size; above: true }
        Fade { visible: (1 - bar.position - bar.size) * bar.height > bar.size; y: parent.height - height }
    }
    contentItem: Item {
        Box {
            readonly property bool awake: bar.hovered || bar.pressed
            x: 3
            width: awake ? 5 : 3
            height: parent.height
            radius: 2.5
            color: awake ? Theme.generalBlack : Theme.faded
        }
    }
}
