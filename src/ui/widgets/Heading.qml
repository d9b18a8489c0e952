import QtQuick
import Quellmar

// The heading of a list, above a double line. Child items stand at the right.
Item {
    id: heading

    property string icon
    property string text
    property string count  // a number or state, beside the text
    property string note
    readonly property real textEnd: count.visible ? count.x + count.width : title.x + title.width
    default property alias extra: room.data

    implicitWidth: parent.width
    implicitHeight: Theme.headingHeight
    Accessible.role: Accessible.Heading
    Accessible.name: text

    Icon {
        visible: name
        x: 2
        size: Theme.phone ? 18 : 16
        name: heading.icon
        color: Theme.generalBlack
        anchors.verticalCenter: title.verticalCenter
    }
    Label {
        id: title
        x: heading.icon ? (Theme.phone ? 26 : 24) : 2
        y: 2 + (parent.height - Theme.headingHeight) / 2  // in the middle, when large child items need a higher heading
        width: Math.min(implicitWidth, room.x - x - 6 - (heading.count ? count.implicitWidth + 10 : 0))
        height: 22
        text: heading.text
        font.family: Theme.headingFont
        font.pixelSize: Theme.headingSize
    }
    Figure {
        id: count
        visible: text
        x: title.x + title.width + 10
        y: title.y
        height: title.height
        text: heading.count
    }
    Item {
        id: room
        y: 1
        width: Math.max(childrenRect.width, note.visible ? note.implicitWidth + 3 : 0)
        height: 22
        anchors.right: parent.right
    }
    Label {
        id: note
        visible: heading.note
        anchors { right: parent.right; rightMargin: 3 }
        y: 3
        height: 21
        text: heading.note
        font.pixelSize: Theme.noteSize
        color: Theme.faded
    }
    Rule { y: parent.height - 6; width: parent.width; thickness: 1.7; color: Theme.blackGray }
    Rule { y: parent.height - 2; width: parent.width; color: Theme.blackGray }
}
