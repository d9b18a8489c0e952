import QtQuick
import Quellmar

// Above the gold converter, below a row for each piece: to deposit its costs, forge it and upgrade it. In the phone
// layout they scroll as one.
Item {
    id: page

    required property var screen
    readonly property var ids: screen.ids
    readonly property int switchCell: !screen.places ? 0 : Theme.phone ? 50 : 42
    readonly property int buttonCell: Theme.phone ? 112 : 94
    readonly property real buttonsAt: width - switchCell - 2 * buttonCell

    objectName: "forge"

    FocusScope {
        id: upper
        parent: Theme.phone ? view.headerItem : page
        width: page.width
        height: heading.y + heading.height + 2

        Heading {
            id: converter
            icon: "shop"
            text: Say.name("PopupKind.crystal_convertor")
            Row {
                height: 22
                spacing: 8
                Caption { text: Say.word("goldBecomesCrystals") }
                HelpMark { screen: page.screen; section: "crystal_convertor" }
            }
        }
        Item {
            id: gold
            y: converter.height + 4
            width: parent.width
            height: Theme.phone ? 46 : 34
            Row {
                height: parent.height
                spacing: 10
                LabeledValue {
                    objectName: "goldInside"
                    width: Theme.phone ? 215 : 170
                    height: parent.height
                    screen: page.screen
                    part: page.ids.Converter
                    text: Say.name("OtherKind.Current_Gold")
                    value: page.screen.gold
                }
                Button {
                    objectName: "putIn"
                    anchors.verticalCenter: parent.verticalCenter
                    text: Say.name("OtherKind.Put_in")
                    screen: page.screen
                    part: page.ids.Deposit
                }
                LabeledValue {
                    visible: toKeep.visible
                    height: parent.height
                    screen: page.screen
                    part: page.ids.ToKeep
                    text: Say.name("PopupKind.improved_putin")
                }
                NumberField {
                    id: toKeep
                    objectName: "toKeep"
                    visible: page.screen.toKeep
                    width: Theme.phone ? 100 : 90
                    height: Theme.toolHeight
                    anchors.verticalCenter: parent.verticalCenter
                    value: page.screen.toKeep
                    Accessible.name: Say.name("PopupKind.improved_putin")
                    onEntered: text => page.screen.keep(text)
                    screen: page.screen
                    part: page.ids.ToKeep
                }
            }
            OptionList {
                width: Theme.phone ? 200 : 180
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                screen: page.screen.options
            }
        }

        Heading {
            id: heading
            y: gold.y + gold.height + 6
            implicitHeight: page.screen.several ? Theme.buttonHeight + 10 : Theme.headingHeight
            icon: "weapon"
            text: Say.name("OtherKind.Equipment_List")
            Row {
                height: page.screen.several ? Theme.buttonHeight : 22
                spacing: 14
                AmountSetter {
                    objectName: "levelsAtOnce"
                    visible: page.screen.several
                    screen: page.screen.amount
                    name: Say.name("PopupKind.equipment_level_up_amount")
                }
                HelpMark { objectName: "helpMark"; screen: page.screen; section: "equipment" }
                LabeledValue {
                    visible: text
                    width: Math.max(Theme.phone ? 140 : 120, implicitWidth)  // its numbers move nothing
                    height: parent.height
                    screen: page.screen
                    part: page.ids.Places
                    text: page.screen.places
                    textSize: Theme.noteSize
                }
                Caption {
                    visible: page.screen.places
                    height: parent.height
                    text: Say.name("PopupKind.auto_exp_slot")  // over the switches
                }
            }
        }

        Caption {
            visible: !Theme.phone && !page.screen.several && view.count > 0
            x: page.buttonsAt - 154 - width  // over the signs
            y: heading.y + (heading.height - Theme.headingHeight) / 2
            text: Say.name("ElementKind.additional_effect")
        }
    }

    component Step: LineButton {
        required part

        objectName: `forge${part}-${line.row.id}`
        x: page.buttonsAt + (part - 1) * page.buttonCell + 4
        width: page.buttonCell - 4
    }
    LineList {
        id: view
        above: upper
        y: Theme.phone ? 0 : upper.height
        screen: page.screen
        delegate: PieceRow {
            id: line

            objectName: "piece" + row.id
            buttonsAt: page.buttonsAt
            hasLevel: row.made
            fresh: row.fresh
            blocked: !row.made
            controls: [raise, forge, practice]

            Label {
                visible: !line.row.made
                x: line.gaugeAt
                height: parent.height
                text: Say.word("notForged")
                font.pixelSize: Theme.noteSize
                color: Theme.faded
            }
            Step {
                id: raise
                line: line
                part: page.ids.Raise
                text: line.row.made ? Say.name("OtherKind.LevelUp") : Say.name("OtherKind.Put_in")
                blocked: !line.row.canRaise
            }
            Step {
                id: forge
                line: line
                part: page.ids.Forge
                visible: line.row.hasForge
                text: line.row.made ? Say.name("OtherKind.Reroll") : Say.name("OtherKind.Forge")
                blocked: !line.row.canForge
                committing: !line.row.made
            }
            LineToggle {
                id: practice
                line: line
                objectName: "practice" + line.row.id
                visible: page.screen.places
                x: page.width - width - 2
                checked: line.row.practises
                blocked: !line.row.canSwitch
                Accessible.name: `${line.text}: ${Say.name("PopupKind.auto_exp_slot")}`
                part: page.ids.Practice
            }
        }
    }
    Hint { under: view; text: page.screen.hint }
}
