import QtQuick
import Quellmar

// The list of all released skills.
Item {
    id: page

    required property var screen

    Heading {
        id: heading
        icon: "weapon"
        text: Say.name("OtherKind.Skill_List")
        Row {
            height: parent.height
            spacing: 8
            Caption { objectName: "skillCaption"; text: page.screen.caption }
            HelpMark { screen: page.screen; section: "skill" }
        }
    }
    RowView {
        id: view
        y: heading.height + 2
        width: parent.width + 10
        height: parent.height - y
        model: page.screen.rows
        delegate: SkillRow {
            required property int index
            objectName: "skill" + row.id
            width: page.width
            striped: index % 2 === 0
            focusPolicy: view.focusPolicy(index)
            screen: page.screen
            rowId: row.id
        }
    }
}
