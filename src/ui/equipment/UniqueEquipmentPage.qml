import QtQuick
import Quellmar

// Above the shards on the way to the next item, below the inventory, or the passive effects of the opened item. In the
// phone layout the inventory scrolls with what is above it.
Item {
    id: page

    required property var screen
    readonly property bool open: screen.skills.title
    readonly property int buttonCell: Theme.phone ? 112 : 92
    readonly property int apart: 20  // before the button that destroys
    readonly property real toolsAt: width - 2 * buttonCell - (Theme.phone ? 0 : 26) - apart

    objectName: "uniqueEquipment"

    FocusScope {
        id: upper
        parent: Theme.phone && !page.open ? view.headerItem : page
        width: page.width
        height: heading.y + heading.height + 2

        Item {
            id: shards
            width: parent.width
            height: Theme.phone ? 46 : 32
            Row {
                height: parent.height
                spacing: 10
                Label { height: parent.height; leftPadding: 4; text: Say.name("ResourceKind.ePoint3") }
                Item {
                    width: 110
                    height: parent.height
                    Figure {
                        width: parent.width
                        height: parent.height - 6
                        text: page.screen.shards
                        font.pixelSize: Theme.smallSize
                    }
                    Gauge {
                        y: parent.height - 8
                        width: parent.width
                        height: 3
                        value: page.screen.progress
                    }
                }
                Button {
                    objectName: "powders"
                    anchors.verticalCenter: parent.verticalCenter
                    height: Theme.toolHeight
                    text: Say.name("OtherKind.PowderInventory")
                    screen: page.screen
                }
            }
            OptionList {
                width: Theme.phone ? 220 : 190
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                screen: page.screen.options
            }
        }
        Heading {
            id: heading
            visible: !page.open
            y: shards.height + 4
            implicitHeight: Theme.toolHeading
            icon: "shield"
            text: Say.name("OtherKind.SecondaryEquipmentList")
            count: page.screen.count
            Row {
                height: heading.height - 8
                spacing: 8
                ListFilter {
                    name: "item"
                    screen: page.screen
                    choices: page.screen.filters
                    chosen: page.screen.filter
                    placeholderText: Say.name("OtherKind.InputNameOrEffects")
                    onChoose: index => page.screen.chooseFilter(index)
                }
                HelpMark { screen: page.screen; section: "second_equipment" }
            }
        }
    }

    // One item

    Heading {
        id: title
        visible: page.open
        y: shards.height + 4
        icon: "shield"
        text: page.screen.skills.title
        Row {
            height: 22
            HelpMark { screen: page.screen; section: "second_equipment" }
            IconButton {
                objectName: "closeSkills"
                width: Theme.phone ? 44 : 26
                height: parent.height
                iconSize: 13
                icon.name: "close"
                onClicked: page.screen.skills.close()
            }
        }
    }
    LineList {
        id: skills
        visible: page.open
        y: title.y + title.height + 2
        screen: page.screen.skills
        delegate: LineRow {
            id: skill

            objectName: "skill" + row.id
            implicitHeight: Theme.phone ? 56 : 44
            room: page.buttonCell + 70
            label.height: height / 2
            controls: [better]
            Label {
                x: skill.label.x
                y: parent.height / 2
                width: skill.label.width
                height: parent.height / 2
                text: skill.row.cost
                font.pixelSize: Theme.smallSize
                color: skill.row.can ? Theme.faded : Theme.cost
            }
            Figure {
                x: better.x - width - 8
                height: parent.height
                text: skill.row.gain
                font.pixelSize: Theme.smallSize
            }
            LineButton {
                id: better
                line: skill
                objectName: "better" + skill.row.id
                x: page.width - width - 2
                width: page.buttonCell - 4
                blocked: !skill.row.can
                text: Say.name("OtherKind.Upgrade_UniqueEquipment")
                onClicked: page.screen.skills.tap(skill.row.id)
            }
        }
    }

    Hint {
        under: skills
        visible: page.open && y + height <= page.height
        text: Say.word("getPowder")
    }

    // The inventory

    LineList {
        id: view
        visible: !page.open
        above: upper
        y: Theme.phone ? 0 : upper.height
        screen: page.screen
        delegate: PieceRow {
            id: line

            objectName: "item" + row.id
            buttonsAt: page.toolsAt
            controls: [improve, rename, dismantle]

            LineButton {
                id: improve
                line: line
                objectName: "improve" + line.row.id
                x: page.toolsAt + 4
                width: page.buttonCell - 4
                text: Say.name("OtherKind.Upgrade_UniqueEquipment")
                onClicked: page.screen.improve(line.row.id)
            }
            LineTool {
                id: rename
                line: line
                objectName: "rename" + line.row.id
                x: improve.x + improve.width + 2
                icon.name: "pen"
                text: `${line.text}: ${Say.name("OtherKind.Edit_Name")}`
                onClicked: page.screen.rename(line.row.id)
            }
            LineButton {
                id: dismantle
                line: line
                objectName: "dismantle" + line.row.id
                x: page.width - width - 2
                width: improve.width
                blocked: !line.row.canDelete
                text: Say.name("OtherKind.Delete_UniqueEquipment")
                onClicked: page.screen.dismantle(line.row.id)
            }
        }
    }
    Hint { under: view; text: page.screen.hint }
}
