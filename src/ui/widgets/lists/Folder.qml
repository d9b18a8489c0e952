import QtQuick
import Quellmar

// The header of a group of rows, which opens and closes the group.
Pressable {
    id: folder

    property bool open: true
    property bool common: false  // for everyday actions: in lighter type
    property bool fresh: false  // something new inside
    property bool cleared: false  // all that is inside

    function act() { screen.fold(rowId, !open) }

    implicitHeight: Theme.folderHeight
    checkable: true
    checked: open

    Icon {
        x: 4
        size: Theme.phone ? 13 : 10
        line: 2.3
        name: folder.open ? "down" : "right"
        color: Theme.faded
        anchors.verticalCenter: title.verticalCenter
    }
    Label {
        id: title
        x: Theme.gutter
        y: 2
        width: Math.min(implicitWidth, parent.width - x - 24)
        height: parent.height - 2
        text: folder.text
        font.pixelSize: Theme.noteSize
        font.bold: !folder.common
        color: folder.hovered ? Theme.generalBlack : Theme.faded
    }
    Rule {
        x: title.x + title.width + 8
        y: parent.height / 2 + 1
        width: Math.max(0, parent.width - x - (folder.fresh || folder.cleared ? 24 : 0))
    }
    Tick {
        visible: folder.cleared && !folder.fresh
        anchors { right: parent.right; rightMargin: 5; verticalCenter: title.verticalCenter }
    }
    Dot {
        visible: folder.fresh
        anchors { right: parent.right; rightMargin: 3; verticalCenter: title.verticalCenter }
    }
    FocusRing { visible: folder.visualFocus; anchors.margins: 0; radius: 3 }
}
