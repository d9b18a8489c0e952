import QtQuick
import Quellmar

// A label with a value, and a tooltip for both. Child items are placed before the label.
Pressable {
    id: pair

    required screen
    property string value
    property alias textSize: words.font.pixelSize
    property real numberRoom: 0  // the value's least width, so that a changing value doesn't move its neighbours
    readonly property real numberWidth: Math.max(numberRoom, number.implicitWidth)
    default property alias before: content.data

    implicitWidth: content.width + words.implicitWidth + numberWidth + (content.width > 0 ? 12 : 6)
    implicitHeight: Theme.phone ? 30 : 22
    Accessible.name: `${text} ${value}`

    Row { id: content; x: 3; height: parent.height; spacing: 8 }
    Label {
        id: words
        x: content.x + content.width + (content.width > 0 ? 6 : 0)
        width: number.x - x
        height: parent.height
        rightPadding: pair.value ? 8 : 0
        text: pair.text
        color: Theme.faded
    }
    Figure {
        id: number
        x: parent.width - pair.numberWidth - 3
        height: parent.height
        text: pair.value
        font.bold: true
    }
    FocusRing { visible: pair.visualFocus; anchors.margins: 0; radius: 3 }
}
