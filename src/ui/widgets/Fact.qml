import QtQuick
import Quellmar

// A word and its number that explain themselves when they are pointed at, or tapped on the phone. What stands
// inside comes before them.
Pressable {
    id: fact

    required property var screen
    property int part  // its id there
    property string value
    property real numberRoom: 0  // kept free for the number, so that neighbours stay where they are
    readonly property real numberWidth: Math.max(numberRoom, number.implicitWidth)
    default property alias before: content.data

    implicitWidth: content.width + words.implicitWidth + numberWidth + (content.width > 0 ? 12 : 6)
    implicitHeight: Theme.phone ? 30 : 22
    Accessible.name: `${text} ${value}`
    onClicked: if (Theme.phone) screen.tap(part)
    onPointedChanged: screen.point(part, pointed)

    Row { id: content; x: 3; height: parent.height; spacing: 8 }
    Label {
        id: words
        x: content.x + content.width + (content.width > 0 ? 6 : 0)
        width: number.x - x
        height: parent.height
        rightPadding: fact.value ? 8 : 0
        text: fact.text
        color: Theme.faded
    }
    Label {
        id: number
        x: parent.width - fact.numberWidth - 3
        height: parent.height
        text: fact.value
        font.family: Theme.numberFont
        font.bold: true
    }
    FocusRing { visible: fact.visualFocus; anchors.margins: 0; radius: 3 }
}
