import QtQuick
import QtQuick.Templates as T
import Quellmar

// What the hero is at. It can be ended from here.
Item {
    id: box

    required property var screen

    T.AbstractButton {
        id: line
        objectName: "activity"
        visible: text
        width: Theme.phone ? 262 : parent.width
        height: Theme.phone ? parent.height : 26
        text: box.screen.work
        focusPolicy: Qt.TabFocus
        hoverEnabled: !Theme.phone
        Accessible.name: text + " " + box.screen.timeLeft
        onClicked: box.screen.tap(0)
        onHoveredChanged: box.screen.point(0, hovered || visualFocus)
        onVisualFocusChanged: box.screen.point(0, hovered || visualFocus)

        Box {
            anchors.fill: parent
            radius: 3
            color: line.hovered ? Theme.stripe : Theme.generalWhite
            border: box.screen.selected === 0 ? Theme.ember : Theme.leaf
            line: box.screen.selected === 0 ? 2.4 : 0.9
        }
        Icon {
            x: 9
            size: Theme.phone ? 20 : 14
            line: 2.2
            name: "wave"
            color: Theme.stream
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            x: Theme.phone ? 36 : 29
            y: Theme.phone ? 5 : 1
            width: timeLeft.x - x - 6
            height: Theme.phone ? 24 : 19
            text: line.text
            font.pixelSize: Theme.phone ? 16 : 12
            font.bold: true
        }
        Label {
            id: timeLeft
            anchors { right: parent.right; rightMargin: Theme.phone ? 12 : 26 }
            y: Theme.phone ? 5 : 1
            height: Theme.phone ? 24 : 19
            text: box.screen.timeLeft
            font.family: Theme.numberFont
            font.pixelSize: Theme.phone ? 15 : 12
            color: Theme.faded
        }
        Icon {
            visible: !Theme.phone
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
            size: 11
            line: 2.2
            name: "close"
            color: line.hovered ? Theme.generalBlack : Theme.faded
        }
        Gauge {
            visible: box.screen.progress >= 0
            x: Theme.phone ? 36 : 29
            y: parent.height - (Theme.phone ? 12 : 6)
            width: parent.width - x - (Theme.phone ? 12 : 26)
            height: Theme.phone ? 4 : 2
            value: box.screen.progress
            color: Theme.stream
            track: Theme.grayToBlack
        }
        FocusRing { visible: line.visualFocus; anchors.margins: 0; radius: 3 }
    }
}
