import QtQuick
import Quellmar

// Filters at the left; at the right the ally's skills and those it could learn.
Item {
    id: choice

    required property var screen

    Heading {
        id: heading
        icon: "weapon"
        text: choice.screen.title
        Row {
            height: parent.height
            Caption { rightPadding: 8; text: choice.screen.caption }
            HelpMark { screen: choice.screen; section: "skill" }
            IconButton {
                objectName: "closeSkills"
                width: Theme.phone ? 44 : 26
                height: parent.height
                iconSize: 13
                icon.name: "close"
                onClicked: choice.screen.close()
            }
        }
    }
    ScrollArea {
        id: filters
        y: heading.height + 4
        width: Theme.phone ? 214 : 184
        height: parent.height - y
        Column {
            width: filters.width - 10
            spacing: 10
            Repeater {
                model: choice.screen.tags
                Column {
                    id: group
                    required property var modelData
                    required property int index
                    visible: modelData.rows.count > 0
                    width: parent.width
                    spacing: 4
                    Row {
                        height: Theme.phone ? 24 : 18
                        Label {
                            height: parent.height
                            text: group.modelData.title
                            font.pixelSize: Theme.noteSize
                            font.bold: true
                            color: Theme.faded
                        }
                        HelpMark {
                            visible: group.index === 0
                            height: parent.height
                            iconSize: 11
                            screen: choice.screen
                            section: "additional_effect"
                        }
                    }
                    component Tag: Pressable {
                        id: tag
                        implicitWidth: label.implicitWidth + 16
                        implicitHeight: Theme.phone ? 40 : 22
                        checkable: true
                        Box {
                            anchors.fill: parent
                            radius: 3
                            border: tag.checked ? Theme.generalBlack : Theme.grayToBlack
                            color: tag.checked ? Theme.generalBlack : tag.hovered ? Theme.stripe : Theme.generalWhite
                        }
                        Label {
                            id: label
                            anchors.centerIn: parent
                            text: tag.text
                            font.pixelSize: Theme.smallSize
                            color: tag.checked ? Theme.generalWhite : Theme.generalBlack
                        }
                        FocusRing { visible: tag.visualFocus }
                    }
                    Flow {
                        width: parent.width
                        spacing: Theme.phone ? 6 : 4
                        Tag {
                            objectName: "allTags" + group.index
                            text: Say.name("SkillFilterTranslationKind.all")
                            checked: group.modelData.all
                            onClicked: group.modelData.allowAll(!group.modelData.all)
                        }
                        Repeater {
                            model: group.modelData.rows
                            Tag {
                                required property var row
                                objectName: `tag${group.index}-${row.id}`
                                text: row.name
                                checked: row.isOn
                                onClicked: group.modelData.toggle(row.id)
                            }
                        }
                    }
                }
            }
        }
    }
    Column {
        id: known
        x: filters.width + 12
        y: filters.y
        width: parent.width - x
        Aside {
            visible: choice.screen.notice
            width: parent.width
            bottomPadding: 6
            text: choice.screen.notice
            wrapMode: Text.Wrap
            elide: Text.ElideNone
        }
        Repeater {
            model: choice.screen.known
            SkillRow {
                id: his
                readonly property bool chosen: row.id === choice.screen.ids.Chosen
                objectName: chosen ? "chosenSkill" : "ownSkill"
                width: known.width
                note: chosen ? Say.name("OtherKind.Assigned_Skill") : Say.name("OtherKind.Default_Skill")
                toolRoom: forget.visible ? forget.width + 6 : 0
                screen: choice.screen
                part: row.id
                Button {
                    id: forget
                    objectName: "forget"
                    visible: !Theme.phone && his.chosen && choice.screen.isTaught  // on the phone it is one of the row's commands
                    anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
                    text: Say.name("OtherKind.Remove_Skill")
                    onClicked: choice.screen.forget()
                }
            }
        }
    }
    Rule { x: known.x; y: known.y + known.height + 5; width: known.width; color: Theme.blackGray }
    Hint { visible: view.count === 0; under: view; text: Say.name("SkillFilterTranslationKind.filter") }
    RowView {
        id: view
        x: known.x
        y: known.y + known.height + 10
        width: known.width + 10
        height: parent.height - y
        model: choice.screen.rows
        delegate: SkillRow {
            required property int index
            objectName: "learn" + row.id
            width: known.width
            striped: index % 2 === 0
            focusPolicy: view.focusPolicy(index)
            screen: choice.screen
            rowId: row.id
        }
    }
}
