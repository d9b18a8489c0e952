import QtQuick
import Quellmar

// A piece of equipment that can be upgraded: its additional effects, level and experience.
LineRow {
    id: line

    required property real buttonsAt
    property bool hasLevel: true
    readonly property real gaugeAt: buttonsAt - (Theme.phone ? 110 : 144)

    implicitHeight: Theme.phone ? 50 : 26
    room: width - gaugeAt + (Theme.phone ? 8 : signs.width + 14)
    label.height: Theme.phone && row.signs.length > 0 ? 28 : height

    Signs {
        id: signs
        x: Theme.phone ? line.label.x : line.gaugeAt - width - 10
        y: Theme.phone ? 29 : (parent.height - height) / 2
        names: line.row.signs
    }
    Item {
        visible: line.hasLevel
        x: line.gaugeAt
        width: line.buttonsAt - x - 6
        height: parent.height

        Label {
            y: Theme.phone ? 4 : 0
            width: parent.width
            height: Theme.phone ? 20 : parent.height - 6
            text: line.row.level
            font.pixelSize: Theme.smallSize
        }
        Figure {
            y: Theme.phone ? 22 : 0
            width: parent.width
            height: Theme.phone ? 18 : parent.height - 6
            horizontalAlignment: Theme.phone ? Text.AlignLeft : Text.AlignRight
            text: line.row.experience
            font.pixelSize: Theme.noteSize
            color: Theme.faded
        }
        Gauge {
            y: parent.height - height - 4
            width: parent.width
            height: 3
            value: line.row.progress
        }
    }
}
