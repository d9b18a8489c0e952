import QtQuick
import Quellmar

// The running work, and below it the current dungeon; on the phone side by side. Each has its place, whether the other
// is there or not: a click meant for one must not hit the other.
Item {
    id: box

    required property var screen

    component Line: Pressable {
        id: line

        required part
        property string note
        property string mark      // the icon for what a click does
        property real progress: -1
        // For screen readers, which repeat each change of what has the focus
        property string named: text
        property string heard     // the note before the focus came

        visible: text
        width: Theme.phone ? (parent.width - 8) / 2 : parent.width
        height: Theme.phone ? parent.height : 24
        Accessible.name: line.named + " " + line.heard
        screen: box.screen
        onNamedChanged: if (activeFocus) heard = ""  // it was about the one before

        Binding on heard { when: !line.activeFocus; value: line.note; restoreMode: Binding.RestoreNone }

        Box {
            anchors.fill: parent
            radius: 3
            color: line.hovered ? Theme.stripe : Theme.generalWhite
            border: Theme.leaf
            line: 0.9
        }
        Icon {
            x: 9
            size: Theme.phone ? 20 : 14
            line: line.icon.name === "wave" ? 2.2 : 1.7
            name: line.icon.name
            color: line.icon.name === "routine" ? Theme.generalBlack : Theme.stream
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            id: label
            x: Theme.phone ? 36 : 29
            y: line.progress < 0 ? (parent.height - height) / 2 : Theme.phone ? 5 : 1
            width: note.x - x - 6
            height: Theme.phone ? 24 : 19
            text: line.text
            font.pixelSize: Theme.phone ? 16 : 12
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 10
            font.bold: true
        }
        Figure {
            id: note
            anchors { right: parent.right; rightMargin: Theme.phone ? 12 : 26 }
            y: label.y
            height: label.height
            text: line.note
            font.pixelSize: Theme.phone ? 15 : 12
            color: Theme.faded
        }
        Icon {
            visible: !Theme.phone
            anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
            size: 11
            line: 2.2
            name: line.mark
            color: line.hovered ? Theme.generalBlack : Theme.faded
        }
        Gauge {
            visible: line.progress >= 0
            x: Theme.phone ? 36 : 29
            y: parent.height - (Theme.phone ? 12 : 5)
            width: parent.width - x - (Theme.phone ? 12 : 26)
            height: Theme.phone ? 4 : 2
            value: line.progress
        }
        FocusRing { visible: line.visualFocus; anchors.margins: 0; radius: 3 }
    }

    Label {
        visible: text
        width: work.width
        height: parent.height
        text: box.screen.idle
        horizontalAlignment: Text.AlignHCenter
        font.pixelSize: Theme.smallSize
        color: Theme.clothInk
    }
    Line {
        id: work
        objectName: "activity"
        part: box.screen.ids.Work
        icon.name: box.screen.waiting ? "routine" : "wave"
        text: box.screen.waiting || box.screen.work
        named: box.screen.waiting || box.screen.chosen
        note: box.screen.timeLeft
        mark: "close"
        progress: box.screen.waiting ? -1 : box.screen.progress
    }
    Line {
        objectName: "fight"
        part: box.screen.ids.Fight
        x: Theme.phone ? work.width + 8 : 0
        y: Theme.phone ? 0 : work.height
        icon.name: "dungeon"
        text: box.screen.dungeon
        note: box.screen.floor
        mark: "right"
    }
}
