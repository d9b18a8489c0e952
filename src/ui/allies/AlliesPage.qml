import QtQuick
import Quellmar

// A row for each ally: his levels under their captions, each a button that buys the next.
Item {
    id: page

    required property var screen
    readonly property var steps: [Say.name("OtherKind.Summon"), Say.name("OtherKind.Physical"),
                                  Say.name("OtherKind.Magical"), Say.name("OtherKind.Special")]
    readonly property var ids: screen.ids
    readonly property bool automatic: screen.places.some(text => text)
    readonly property int cell: Theme.phone ? 92 : 76
    readonly property int luckCell: Theme.phone ? 0 : 90  // on the phone it stands under the name
    readonly property int switchCell: 50
    readonly property real firstCell: width - 4 * cell - (automatic ? 2 * switchCell + 8 : 0)

    objectName: "allies"

    Row {
        id: amounts
        x: 4
        height: Theme.buttonHeight
        spacing: Theme.phone ? 8 : 18
        Label { height: parent.height; text: Say.word("atOnce"); color: Theme.faded }
        AmountSetter { objectName: "summonAmount"; screen: page.screen.summonAmount; name: Say.name("OtherKind.Summon") }
        AmountSetter { objectName: "levelAmount"; screen: page.screen.levelAmount; name: Say.name("ElementKind.levelUp_party") }
    }
    Caption {
        visible: page.automatic
        x: parent.width - (Theme.phone ? 130 : 116) - width  // the numbers beside it move nothing
        height: amounts.height
        text: Say.name("OtherKind.Automation_slot")
    }
    Column {
        anchors.right: parent.right
        Repeater {
            model: page.screen.places
            LabeledValue {
                required property int index
                required property string modelData
                visible: text
                anchors.right: parent.right
                height: amounts.height / 2
                screen: page.screen
                part: page.ids.AutoSummon + index
                text: modelData
                textSize: Theme.noteSize
            }
        }
    }
    Heading {
        id: heading
        y: amounts.height + 4
        implicitHeight: Theme.headingHeight + (page.automatic ? 6 : 0)
        icon: "party"
        text: Say.name("OtherKind.Ally")
        Item {
            width: heading.width - page.firstCell + page.luckCell
            height: heading.height - 8
            HelpMark {
                id: help
                x: heading.textEnd + 2 - (heading.width - parent.width)
                screen: page.screen
                section: "levelup_party"
            }
            Repeater {
                model: page.screen.options.rows
                Toggle {
                    id: option
                    required property var row
                    readonly property real room: page.firstCell - heading.textEnd - help.width - 30
                    objectName: "option" + row.id
                    x: help.x + help.width
                    anchors.verticalCenter: parent.verticalCenter
                    width: words.x + words.width
                    checked: row.isOn
                    Accessible.name: row.name
                    screen: page.screen.options
                    rowId: row.id
                    Label {
                        id: words
                        x: 38
                        width: Math.min(implicitWidth, option.room)
                        height: parent.height
                        text: option.row.name
                        wrapMode: Text.Wrap
                        font.pixelSize: Theme.noteSize
                        lineHeight: Theme.phone ? 15 : 13
                        lineHeightMode: Text.FixedHeight
                    }
                }
            }
            component Over: Caption {
                height: parent.height
                horizontalAlignment: Text.AlignRight
                rightPadding: Theme.phone ? 24 : 20
            }
            Row {
                height: parent.height
                Item { width: page.luckCell; height: 1 }
                Repeater {
                    model: page.steps
                    Over { required property string modelData; width: page.cell; text: modelData }
                }
                Item { visible: page.automatic; width: 6; height: 1 }
                Repeater {
                    model: page.automatic ? [Say.name("OtherKind.Auto_Summon"), Say.name("OtherKind.Auto_Level_Up")] : []
                    Over {
                        required property string modelData
                        width: page.switchCell
                        horizontalAlignment: Text.AlignHCenter
                        rightPadding: 0
                        text: modelData
                        wrapMode: Text.Wrap
                        font.pixelSize: 11
                        lineHeight: 13
                        lineHeightMode: Text.FixedHeight
                    }
                }
            }
        }
    }

    // Under each kind of level, the seeds in stock for it.
    Row {
        id: seeds
        objectName: "seeds"
        y: heading.y + heading.height
        Caption {
            width: page.firstCell + page.cell
            height: 20
            horizontalAlignment: Text.AlignRight
            text: Say.word("seedsInStock")
        }
        Repeater {
            model: page.screen.seeds.length
            Figure {
                required property int index
                width: page.cell
                height: 20
                rightPadding: Theme.phone ? 24 : 20
                horizontalAlignment: Text.AlignRight
                text: page.screen.seeds[index]
                font.pixelSize: Theme.smallSize
                font.bold: true
                color: page.screen.fullSeeds[index] ? Theme.full : Theme.generalBlack
            }
        }
    }

    component Step: Pressable {
        id: step
        property var line
        required part
        readonly property int column: part - page.ids.Summon
        readonly property bool ready: line.row.ready[column]
        objectName: `step${part}-${line.row.id}`
        visible: line.row.levels[column]
        x: page.firstCell + (column) * page.cell
        width: page.cell
        height: line.height
        focusPolicy: line.focusPolicyInside
        text: line.row.levels[column]
        Accessible.name: `${line.text}: ${page.steps[column]} ${text}`
        function report() {}  // the line does
        screen: page.screen
        rowId: line.row.id
        Box {
            readonly property real gap: Theme.phone ? 4 : 1
            anchors { fill: parent; leftMargin: 6; topMargin: gap; bottomMargin: gap }
            radius: 3
            line: step.visualFocus ? 1.6 : 1
            border: step.visualFocus ? Theme.stream
                  : !step.ready ? "transparent" : step.hovered ? Theme.generalBlack : Theme.grayToBlack
            color: !step.ready ? "transparent" : step.down ? Theme.grayToBlack : Theme.generalWhite
        }
        Figure {
            width: parent.width - (Theme.phone ? 24 : 20)
            height: parent.height
            horizontalAlignment: Text.AlignRight
            text: step.text
            font.pixelSize: Theme.smallSize
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 9
            color: step.ready ? Theme.generalBlack : Theme.faded
        }
        Icon {
            x: parent.width - width - 5
            size: Theme.phone ? 13 : 10
            line: 2.2
            name: step.line.row.maxed ? "check" : "plus"
            color: step.line.row.maxed ? Theme.stream : step.ready ? Theme.generalBlack : Theme.grayToBlack
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    component Switch: LineToggle {
        required part
        readonly property int column: part - page.ids.AutoSummon
        readonly property bool summons: part === page.ids.AutoSummon
        objectName: `switch${part}-${line.row.id}`
        visible: page.screen.places[column] && line.row.levels[summons ? 0 : line.row.levels.length - 1]
        x: page.width - (2 - column) * page.switchCell
        checked: line.row.automatic[column]
        blocked: !line.row.canSwitch[column]
        Accessible.name: `${line.text}: ${summons ? Say.name("OtherKind.Auto_Summon") : Say.name("OtherKind.Auto_Level_Up")}`
    }
    LineList {
        id: view
        y: seeds.y + seeds.height + 2
        height: parent.height - y - result.height
        screen: page.screen
        delegate: LineRow {
            id: line

            objectName: "raise" + row.id
            implicitHeight: Theme.phone ? 46 : 26
            fresh: row.fresh
            blocked: row.maxed
            room: width - page.firstCell + page.luckCell
            label.height: Theme.phone ? 26 : height
            controls: [summon, body, mind, special, autoSummon, autoLevelUp]
            Row {
                x: Theme.phone ? line.label.x : line.label.x + line.label.implicitWidth + 8
                y: Theme.phone ? 24 : 0
                height: Theme.phone ? 19 : parent.height
                spacing: 6
                Label { visible: text; height: parent.height; text: line.row.stars; color: Theme.faded }
                Signs { names: line.row.signs; anchors.verticalCenter: parent.verticalCenter }
            }
            Aside {
                x: page.firstCell - width
                y: Theme.phone ? 24 : 0
                width: Theme.phone ? implicitWidth + 8 : page.luckCell
                height: Theme.phone ? 19 : parent.height
                horizontalAlignment: Text.AlignRight
                text: line.row.luck
                font.family: Theme.phone ? Theme.textFont : Theme.numberFont
            }
            Step { id: summon; line: line; part: page.ids.Summon }
            Step { id: body; line: line; part: page.ids.Physical }
            Step { id: mind; line: line; part: page.ids.Magical }
            Step { id: special; line: line; part: page.ids.Special }
            Switch { id: autoSummon; line: line; part: page.ids.AutoSummon }
            Switch { id: autoLevelUp; line: line; part: page.ids.AutoLevelUp }
        }
    }
    Hint { under: view; text: page.screen.hint }
    Voice {
        id: result
        objectName: "summoned"
        y: parent.height - height
        width: parent.width
        height: text ? 22 : 0
        text: page.screen.result
    }
}
