import QtQuick
import Quellmar

// Above the places of the party with what is worn there, below everything that can be worn. In the phone layout they
// scroll as one.
Item {
    id: wardrobe

    required property var screen
    required property var options  // an OptionList
    readonly property int nameAt: Theme.phone ? 200 : 180
    readonly property string stockName: screen.helpSection === "second_equipment" ? Say.name("OtherKind.SecondaryEquipmentList")
                                                                                  : Say.name("OtherKind.Equipment_List")

    property bool drags: false  // a piece; the grip scrolls then

    objectName: "wardrobe"

    Connections {
        target: wardrobe.screen
        function onPlaced(place) { if (!wardrobe.drags) Qt.callLater(worn.positionViewAtIndex, place, ListView.Contain) }
    }

    FocusScope {
        id: upper
        parent: Theme.phone ? pieces.headerItem : wardrobe
        width: wardrobe.width
        height: below.y + below.height + 2

        Heading {
            id: heading
            implicitHeight: Theme.toolHeading
            icon: "party"
            text: Say.name("OtherKind.Party")
            Row {
                height: heading.height - 8
                spacing: 8
                OptionList { width: Theme.phone ? 230 : 200; screen: wardrobe.options }
                Button {
                    objectName: "takeAllOff"
                    height: Theme.toolHeight
                    text: Say.name("PopupKind.clear_all_equipment")
                    screen: wardrobe.screen
                }
                HelpMark { screen: wardrobe.screen; section: wardrobe.screen.helpSection }
            }
        }
        LineList {
            id: worn
            y: heading.height + 2
            height: heightAbove(pieces, wardrobe.height - y - below.gap - below.height - 2)
            scrolls: !Theme.phone
            screen: wardrobe.screen.worn
            delegate: MovingRow {
                id: place
                GearLine {
                    id: piece
                    objectName: "worn" + place.index
                    view: place.view
                    row: place.row
                    index: place.index
                    nameAt: wardrobe.nameAt
                    controls: [up, down, off]
                    focusPolicyInside: place.focusPolicyInside
                    held: grip.held
                    tools: [
                        LineTool {
                            id: up
                            line: piece
                            objectName: "gearUp" + place.index
                            icon.name: "up"
                            can: place.row.canUp
                            text: `${place.row.name}: ${Say.word("moveUp")}`
                            onClicked: wardrobe.screen.worn.move(place.row.id, -1)
                        },
                        LineTool {
                            id: down
                            line: piece
                            objectName: "gearDown" + place.index
                            icon.name: "down"
                            can: place.row.canDown
                            text: `${place.row.name}: ${Say.word("moveDown")}`
                            onClicked: wardrobe.screen.worn.move(place.row.id, +1)
                        },
                        LineTool {
                            id: off
                            line: piece
                            objectName: "gearOff" + place.index
                            icon.name: "close"
                            can: place.row.canTakeOff
                            text: `${place.row.name}: ${Say.name("OtherKind.Unequip")}`
                            onClicked: wardrobe.screen.worn.takeOff(place.row.id)
                        }
                    ]
                    Grip {
                        id: grip
                        objectName: "gearGrip" + place.index
                        visible: !place.row.empty
                        x: wardrobe.nameAt - 24
                        width: Theme.phone ? 38 : 26
                        height: parent.height
                        index: place.index
                        icon.x: 6
                        onHeldChanged: wardrobe.drags = held
                        onMoved: step => wardrobe.screen.worn.move(place.row.id, step)
                    }
                }
            }
        }

        Heading {
            id: below

            readonly property int gap: Theme.phone ? 4 : 10
            y: worn.y + worn.height + gap
            implicitHeight: Theme.toolHeading
            icon: "weapon"
            text: wardrobe.stockName
            ListFilter {
                name: "gear"
                screen: wardrobe.screen.pieces
                choices: wardrobe.screen.pieces.filters
                chosen: wardrobe.screen.pieces.filter
                placeholderText: Say.name("OtherKind.InputNameOrEffects")
                onChoose: index => wardrobe.screen.pieces.chooseFilter(index)
            }
        }
    }
    LineList {
        id: pieces
        above: upper
        Accessible.name: wardrobe.stockName
        y: Theme.phone ? 0 : upper.height
        screen: wardrobe.screen.pieces
        delegate: GearLine {
            id: other

            objectName: "gear" + row.id
            blocked: !row.canPutOn
            controls: [on, takeOff]
            tools: [
                LineTool {
                    id: on
                    line: other
                    objectName: "putOn" + other.row.id
                    icon.name: other.row.canTakeOff ? "check" : "plus"
                    can: other.row.canPutOn
                    text: `${other.row.name}: ${Say.name("OtherKind.Equip")}`
                    onClicked: wardrobe.screen.pieces.putOn(other.row.id)
                },
                LineTool {
                    id: takeOff
                    line: other
                    objectName: "takeOff" + other.row.id
                    icon.name: "close"
                    can: other.row.canTakeOff
                    text: `${other.row.name}: ${Say.name("OtherKind.Unequip")}`
                    onClicked: wardrobe.screen.pieces.takeOff(other.row.id)
                }
            ]
        }
    }
    Hint { under: pieces; text: wardrobe.screen.pieces.hint }
}
