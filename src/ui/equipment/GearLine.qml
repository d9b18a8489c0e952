import QtQuick
import Quellmar

// A piece of equipment in the party or in stock: its wearer, name, additional effects, level and tools.
LineRow {
    id: line

    property real nameAt: Theme.gutter
    property alias tools: tools.data

    text: row.wearer || row.name
    room: width - nameAt + (row.wearer ? 24 : -230)

    Label {
        visible: line.row.wearer
        x: line.nameAt
        width: 220
        height: parent.height
        text: line.row.name
        color: line.row.empty ? Theme.faded : Theme.generalBlack
    }
    Signs {
        x: line.nameAt + 236
        names: line.row.signs
        anchors.verticalCenter: parent.verticalCenter
    }
    Aside {
        x: tools.x - width - 12
        height: parent.height
        text: line.row.level
    }
    Row { id: tools; anchors.right: parent.right; height: parent.height }
}
