import QtQuick
import Quellmar

// An ally: stats under the captions of the page, or both skills, the second as a button that opens the
// choice.
LineRow {
    id: line

    required property var columns  // of the page
    readonly property bool showsSkills: columns.screen.showsSkills
    property alias tools: tools.data
    property alias skill: skill  // the button

    blocked: row.blocked
    room: width - columns.firstCell + 44

    Signs {
        x: line.columns.firstCell - width - 6
        names: line.row.signs
        anchors.verticalCenter: parent.verticalCenter
    }
    Row {
        visible: !line.showsSkills
        x: line.columns.firstCell
        height: parent.height
        Repeater {
            model: line.columns.numberCells
            Figure {
                required property int index
                required property int modelData
                width: modelData
                height: line.height
                horizontalAlignment: Text.AlignRight
                // On the phone the switches of "Edit list" cover the last number.
                text: line.columns.firstCell + x + width > tools.x ? "" : line.row.numbers[index] ?? ""
                font.pixelSize: Theme.smallSize
                color: line.blocked ? Theme.faded : Theme.generalBlack
            }
        }
    }
    Label {
        visible: line.showsSkills
        x: line.columns.firstCell + 8
        width: line.columns.skillCell - 16
        height: parent.height
        text: line.row.ownSkill
        color: Theme.faded
    }
    LineButton {
        id: skill
        line: line
        objectName: "teach" + line.row.id
        visible: line.showsSkills
        x: line.columns.firstCell + line.columns.skillCell
        width: line.columns.skillCell - 10
        text: line.row.taughtSkill
        Accessible.name: `${line.text}: ${Say.name("OtherKind.Assigned_Skill")}, ${text}`
        onClicked: line.screen.chooseSkill(line.row.id)
    }
    Row { id: tools; anchors.right: parent.right; height: parent.height }
}
