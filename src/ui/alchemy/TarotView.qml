import QtQuick
import Quellmar

// The three dealt cards, each above what its two sides give and cost. Between deals: the pack, and a button for
// each tier.
Item {
    id: view

    required property var screen
    readonly property bool dealt: screen.rows.count > 0

    Heading {
        id: heading
        text: Say.name("AlchemyWordKind.TarotCard")
        count: view.screen.picks
        Row {
            height: 22
            EffectsMark { screen: view.screen; part: view.screen.ids.Whole; text: Say.name("OtherKind.Effect_Summary_Label") }
            HelpMark { objectName: "helpTarot"; screen: view.screen; section: "alchemy_tarot" }
        }
    }

    // The cloth that the cards lie on
    Box {
        id: table
        y: heading.height + 5
        width: parent.width
        height: (view.dealt ? sides.y : deals.y) - y - 6
        radius: 4
        color: Theme.dark ? "#22363C" : Theme.cloth

        Grid {
            visible: !view.dealt
            anchors.centerIn: parent
            columns: 11
            columnSpacing: 4
            rowSpacing: 10
            Repeater {
                model: view.screen.pack
                TarotCard { width: Math.floor((table.width - 16) / 11) - 4 }
            }
        }
        Repeater {
            model: view.screen.rows
            TarotCard {
                objectName: "card" + row.id
                x: row.id * (sides.sideWidth + sides.columnSpacing) + (sides.sideWidth - width) / 2
                width: Math.floor((table.height - 14) / 1.6)
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }

    Item {
        id: deals
        visible: !view.dealt
        width: parent.width
        height: 2 * Theme.buttonHeight + (Theme.phone ? 30 : 50)
        anchors.bottom: parent.bottom
        Grid {
            id: buttons
            y: Theme.phone ? 0 : 10
            anchors.horizontalCenter: parent.horizontalCenter
            columns: 5
            spacing: 6
            Repeater {
                model: view.screen.deals.rows
                Button {
                    required property var row
                    objectName: "deal" + row.id
                    width: 132
                    text: row.name
                    committing: row.id === 1
                    blocked: !row.canDeal
                    screen: view.screen.deals
                    rowId: row.id
                }
            }
        }
        Aside {
            visible: view.screen.full
            y: buttons.y + buttons.height + 4
            anchors.horizontalCenter: parent.horizontalCenter
            text: Say.word("noTarotPicksLeft")
        }
    }

    Grid {
        id: sides

        readonly property real sideWidth: (view.width - 2 * columnSpacing) / 3

        anchors.bottom: parent.bottom
        rows: 2
        flow: Grid.TopToBottom
        columnSpacing: 8
        rowSpacing: 4
        Repeater {
            model: view.screen.sides.rows
            Pressable {
                id: side

                required property var row
                readonly property color ink: row.canPick ? Theme.generalBlack : Theme.faded

                objectName: "side" + row.id
                width: sides.sideWidth
                height: Theme.phone ? 68 : 62
                Accessible.name: Theme.plain(`${row.action} (${row.position}): ${row.effect}`)
                screen: view.screen.sides
                rowId: row.id

                Box {
                    anchors.fill: parent
                    radius: 3
                    border: side.row.canPick ? Theme.blackGray : Theme.grayToBlack
                    color: !side.row.canPick ? "transparent" : side.down ? Theme.grayToBlack : side.hovered ? Theme.stripe : "transparent"
                }
                Label { x: 8; y: 3; height: 19; text: side.row.action; font { bold: true; pixelSize: Theme.smallSize } color: side.ink }
                Label {
                    y: 3
                    height: 19
                    anchors { right: parent.right; rightMargin: 8 }
                    text: side.row.position
                    font { pixelSize: Theme.noteSize; italic: Theme.italics }
                    color: Theme.faded
                }
                Label {
                    x: 8
                    width: parent.width - 14
                    height: 20
                    anchors.verticalCenter: parent.verticalCenter
                    text: side.row.effect
                    font.pixelSize: Theme.smallSize
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 8
                    color: side.ink
                }
                Row {
                    x: 6
                    spacing: 4
                    anchors { bottom: parent.bottom; bottomMargin: 3 }
                    Repeater {
                        model: side.row.costs
                        DustAmount {
                            required property var modelData
                            width: (side.width - 20) / Math.max(3, side.row.costs.length)
                            colour: modelData.colour
                            amount: modelData.amount
                            lacking: !modelData.canPay
                        }
                    }
                }
                RowFrame { focused: side.visualFocus }
            }
        }
    }
}
