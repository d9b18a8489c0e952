import QtQuick
import Quellmar

// A card, face up: its number, its picture and its name. A reversed one lies upside down.
Box {
    id: card

    required property var row
    readonly property bool small: width < 80  // no room for the name
    readonly property real margin: Math.round(width * 0.06)
    readonly property real sceneHeight: (width - 2 * margin) * 1.3
    readonly property real head: small ? height - sceneHeight - margin : Math.round(height * 0.13)
    readonly property real foot: height - sceneHeight - head

    height: Math.round(width * (small ? 1.5 : 1.6))
    radius: small ? 3 : 5
    color: Theme.dark ? "#E9ECE6" : "#FFFFFF"
    border: "#1F3235"
    Accessible.role: Accessible.Graphic
    Accessible.name: `${row.number} ${row.name}`

    Loader {
        x: card.margin
        y: card.row.reversed ? card.foot : card.head
        width: card.width - 2 * card.margin
        height: card.sceneHeight
        source: `Card_${card.row.card}.qml`
        onLoaded: item.turned = Qt.binding(() => card.row.reversed)
    }
    Item {
        anchors.fill: parent
        rotation: card.row.reversed ? 180 : 0
        Label {
            width: card.width
            height: card.head
            horizontalAlignment: Text.AlignHCenter
            text: card.row.number
            font { family: "Noto Serif"; bold: true; pixelSize: card.small ? 10 : 13 }
            color: "#1F3235"
        }
        Label {
            visible: !card.small
            x: 3
            y: card.height - card.foot
            width: card.width - 6
            height: card.foot - 2
            horizontalAlignment: Text.AlignHCenter
            text: card.row.name
            font { family: Theme.voiceFont; pixelSize: 13 }
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 9
            color: "#1F3235"
        }
    }
}
