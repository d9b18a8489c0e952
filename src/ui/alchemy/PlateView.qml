import QtQuick
import Quellmar

// Left, the plate with its orbs, and a new one in its middle. Right, what each of them does.
Item {
    id: view

    required property var screen
    readonly property var plate: screen.plate
    readonly property int newOrb: plate.ids.NewOrb

    Heading {
        id: heading
        text: view.plate.choosing ? Say.word("newOrb") : Say.name("AlchemyWordKind.plateTitle")
        Row {
            height: 22
            EffectsMark { screen: view.plate; part: view.plate.ids.Summary; text: Say.name("OtherKind.Effect_Summary_Label") }
            HelpMark {
                objectName: "helpPlate"
                screen: view.screen
                section: view.plate.choosing ? "alchemy_orb_selection" : "alchemy_plate"
            }
        }
    }

    Item {
        id: leftColumn
        y: heading.height + 6
        width: 300
        height: parent.height - y

        Picture {
            id: dish

            readonly property color glaze: Theme.dark ? "#294450" : "#F7FAF8"
            readonly property color pattern: Theme.dark ? "#5D8792" : "#4F7A74"
            function circle(radius) { return `M${100 - radius} 100a${radius} ${radius} 0 1 0 ${2 * radius} 0 ${radius} ${radius} 0 1 0 ${-2 * radius} 0z` }
            // Waves run round the rim.
            function waves(radius, count) {
                const at = i => `${100 + radius * Math.sin(2 * Math.PI * i / count)} ${100 - radius * Math.cos(2 * Math.PI * i / count)}`
                return `M${at(0)}` + Array.from({ length: count }, (_, i) => `A6 6 0 0 ${i % 2} ${at(i + 1)}`).join("")
            }

            width: Math.min(parent.width - 10, (view.plate.choosing ? choice.y : templates.y) - 4)
            height: width
            anchors.horizontalCenter: parent.horizontalCenter
            grid: Qt.size(200, 200)

            Ink { fill: Theme.dark ? "#1D313B" : "#DCEAE6"; stroke: dish.pattern; line: 1.2; path: dish.circle(99) }
            Ink { stroke: dish.pattern; line: 0.9; path: dish.waves(91, 70) }
            Ink { fill: dish.glaze; stroke: dish.pattern; line: 0.6; path: dish.circle(83) }
            Ink { shown: !view.plate.choosing; stroke: dish.pattern; line: 1.4; path: "M85 97c4 0 3.5-5 7.5-5s3.5 5 7.5 5 3.5-5 7.5-5 3.5 5 7.5 5M85 107c4 0 3.5-5 7.5-5s3.5 5 7.5 5 3.5-5 7.5-5 3.5 5 7.5 5" }
            Repeater {
                model: view.plate.rows
                Pressable {
                    id: place

                    required property var row
                    readonly property real fromMiddle: row.id === view.newOrb ? 0 : dish.width * 0.275
                    readonly property real angle: 2 * Math.PI * row.id / view.newOrb

                    objectName: "place" + row.id
                    x: (dish.width - width) / 2 + fromMiddle * Math.sin(angle)
                    y: (dish.height - height) / 2 - fromMiddle * Math.cos(angle)
                    width: dish.width * 0.225
                    height: width
                    enabled: view.plate.choosing
                    focusPolicy: Qt.NoFocus  // the keyboard has the rows
                    Accessible.ignored: true
                    onClicked: view.plate.choose(row.id)

                    OrbPicture { width: parent.width; colour: place.row.colour; rank: place.row.rank }
                    RowFrame { anchors { margins: -4; bottomMargin: -4 } radius: width; selected: place.row.chosen; hovered: place.hovered && place.enabled }
                }
            }
        }

        Column {
            id: templates
            visible: !view.plate.choosing
            width: parent.width
            spacing: 2
            anchors.bottom: parent.bottom
            Label { width: parent.width; height: 26; horizontalAlignment: Text.AlignHCenter; text: view.plate.templateName }
            Grid {
                columns: Theme.phone ? 5 : 10
                spacing: 3
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    model: view.screen.templates.rows
                    Button {
                        id: template
                        required property var row
                        objectName: "orbTemplate" + row.id
                        width: Theme.phone ? 56 : 27
                        text: row.id
                        font.bold: row.current
                        checkable: true
                        checked: row.current
                        screen: view.screen.templates
                        rowId: row.id
                        Box { visible: template.row.current; anchors.fill: parent; radius: 3; line: 2.4; border: Theme.stream }
                    }
                }
            }
        }

        Column {
            id: choice
            visible: view.plate.choosing
            width: parent.width
            spacing: 2
            anchors.bottom: parent.bottom
            Row {
                IconButton { id: previous; objectName: "previousPlate"; icon.name: "left"; text: Say.word("previousOrbTemplate"); onClicked: view.plate.previousTemplate() }
                Label { width: choice.width - 2 * previous.width; height: previous.height; horizontalAlignment: Text.AlignHCenter; text: view.plate.templateName }
                IconButton { objectName: "nextPlate"; icon.name: "right"; text: Say.word("nextOrbTemplate"); onClicked: view.plate.nextTemplate() }
            }
            Row {
                spacing: 8
                Label {
                    objectName: "explanation"
                    width: choice.width - confirm.width - 8
                    height: Theme.phone ? 60 : 52
                    text: view.plate.explanation
                    wrapMode: Text.Wrap
                    font.pixelSize: Theme.phone ? 13 : 12
                }
                Button {
                    id: confirm
                    objectName: "confirmOrb"
                    width: 96
                    anchors.verticalCenter: parent.verticalCenter
                    text: Say.word("confirmOrb")
                    committing: true
                    blocked: !view.plate.canConfirm
                    onClicked: view.plate.confirm()
                }
            }
        }
    }

    Item {
        id: list

        readonly property int rowHeight: Math.floor(height / (view.newOrb + 1))

        x: leftColumn.width + 16
        y: heading.height + 3
        width: parent.width - x
        height: parent.height - y

        Repeater {
            model: view.plate.rows
            Pressable {
                id: orb

                required property var row
                readonly property bool isNew: row.id === view.newOrb

                objectName: "orb" + row.id
                y: list.rowHeight * (isNew ? 0 : row.id + (view.plate.choosing ? 1 : 0))
                width: list.width
                height: list.rowHeight
                enabled: view.plate.choosing
                Accessible.name: Theme.plain(`${row.rank} ${row.name} ${row.effects}`)
                onClicked: view.plate.choose(row.id)

                Ground {
                    color: orb.isNew ? Theme.streamTint : orb.row.id % 2 === (view.plate.choosing ? 1 : 0) ? Theme.stripe : "transparent"
                }
                OrbPicture { x: 8; width: 32; colour: orb.row.colour; anchors.verticalCenter: parent.verticalCenter }
                Column {
                    x: 48
                    anchors.verticalCenter: parent.verticalCenter
                    Label { visible: text; text: orb.row.rank; font { family: "Noto Serif"; bold: true } }
                    Aside { width: 84; text: orb.row.name }
                }
                Label {
                    x: 136
                    width: parent.width - x - 4
                    height: parent.height
                    text: orb.row.effects
                    font.pixelSize: Theme.phone ? 13 : 12
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 9
                    lineHeight: 17
                    lineHeightMode: Text.FixedHeight
                    elide: Text.ElideNone
                }
                RowFrame { selected: orb.row.chosen; focused: orb.visualFocus; hovered: orb.hovered && orb.enabled }
            }
        }
        Item {
            visible: !view.plate.choosing && view.plate.colourBonus
            y: view.newOrb * list.rowHeight
            width: parent.width
            height: list.rowHeight
            Rule { width: parent.width }
            Caption { id: bonus; x: 8; height: 17; text: Say.word("orbColourBonus") }
            Grid {
                x: 8
                y: bonus.height
                columns: 2
                Repeater {
                    model: view.plate.colourBonus.split("\n")
                    Label {
                        required property string modelData
                        width: (list.width - 8) / 2
                        height: (list.rowHeight - bonus.height) / 3
                        text: modelData
                        font.pixelSize: Theme.phone ? 12 : 11
                        elide: Text.ElideNone
                    }
                }
            }
        }
    }
}
