import QtQuick
import Quellmar

// A skill: name, kind and interval, and below them its effect.
ListRow {
    id: line

    required property var row  // a SkillRow
    property string note       // put before the name
    property real toolRoom: 0  // at the right

    implicitHeight: Theme.phone ? 52 : 40
    text: note ? `${note}: ${row.name}` : row.name
    fresh: row.fresh
    room: width - label.x - Math.min(label.implicitWidth, width / 2) - 6
    label.height: Theme.phone ? 29 : 22

    Row {
        x: line.label.x + line.label.width + 8
        height: line.label.height
        spacing: 6
        Aside {
            height: parent.height
            text: line.row.stars
        }
        Signs { names: line.row.signs; anchors.verticalCenter: parent.verticalCenter }
    }
    Aside {
        id: time
        x: parent.width - width - 8 - line.toolRoom
        height: line.label.height
        text: line.row.time ? `${line.row.kind}  ${line.row.time}` : line.row.kind
    }
    Aside {
        x: line.label.x
        y: line.label.height - 2
        width: parent.width - x - 8 - line.toolRoom
        height: parent.height - y - 3
        text: line.row.words
    }
}
