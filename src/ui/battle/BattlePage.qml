import QtQuick
import Quellmar

// The battle page: progress through the floors, both sides, and the battle log.
Item {
    id: page

    required property var screen

    objectName: "battle"

    Pressable {
        id: way
        objectName: "voyage"
        width: Theme.phone ? back.x - 8 : page.width - 132
        height: Theme.phone ? 46 : 58
        Accessible.name: page.screen.name + ", " + page.screen.floorText
        screen: page.screen

        Voyage {
            anchors.fill: parent
            place: page.screen.place
            floor: page.screen.floor
            floors: page.screen.floors
        }
        Headline {
            id: name
            x: 10
            y: Theme.phone ? 0 : 2
            width: Math.min(implicitWidth, parent.width - floor.implicitWidth - 40)
            height: 27
            text: page.screen.name
            font.pixelSize: Theme.phone ? 18 : 20
            color: Theme.clothInk
        }
        Label {
            id: floor
            x: name.x + name.width + 12
            y: name.y + (Theme.region ? 1 : 2)
            height: name.height
            text: page.screen.floorText
            color: Theme.clothInk
        }
        FocusRing { visible: way.visualFocus; anchors.margins: 0; radius: 3 }
    }
    Button {
        id: back
        objectName: "backToList"
        x: Theme.phone ? home.x - width - 8 : way.width + 12
        width: Math.max(120, implicitWidth)
        height: Theme.phone ? way.height : 27
        text: Say.name("PopupKind.back_action_screen")
        screen: page.screen
        part: page.screen.ids.Back
    }
    Button {
        id: home
        objectName: "flee"
        x: Theme.phone ? page.width - width : back.x
        y: Theme.phone ? 0 : way.height - height
        width: Theme.phone ? Math.max(96, implicitWidth) : back.width
        height: back.height
        text: Say.name("PopupKind.quit_dungeon")
        screen: page.screen
        part: page.screen.ids.Leave
    }

    component Side: Item {
        id: side

        property alias heading: heading
        required property var units
        property bool isEnemy: false
        readonly property int part: isEnemy ? page.screen.ids.Enemy : page.screen.ids.Ally

        y: way.height + 6
        width: (page.width - 12) / 2

        Heading { id: heading; z: 1; width: parent.width }  // the formation list opens over the units
        Column {
            y: heading.height + 4
            width: parent.width
            spacing: 4
            Repeater {
                model: side.units
                BattleUnit {
                    width: side.width
                    isEnemy: side.isEnemy
                    lively: page.screen.lively
                    fallenWord: Say.word("fallen")
                    waitingWord: Say.word("waitsForTurn")
                    screen: page.screen
                    rowId: row.id
                    part: side.part
                }
            }
        }
    }
    Side {
        id: party
        z: page.screen.formation.open ? 1 : 0  // its list lies over all else
        heading.icon: "party"
        heading.text: Say.name("ElementKind.party")
        heading.extra: FormationPanel { screen: page.screen.formation }
        units: page.screen.allies
    }
    Side {
        x: page.width - width
        heading.icon: "dungeon"
        heading.text: Say.word("inTheWay")
        heading.extra: HelpMark { screen: page.screen; section: "battle" }
        units: page.screen.enemies
        isEnemy: true
    }

    LogList {
        id: log

        readonly property real line: Theme.phone ? 20 : 19

        objectName: "battleLog"
        y: party.y + party.heading.height + 4 + page.screen.room * 59 + 4
        width: page.width
        height: Math.floor((page.height - y) / line) * line
        Accessible.name: Say.name("OtherKind.Log")
        model: page.screen.lines
        delegate: Rectangle {  // opaque, or the software renderer leaves parts of old lines
            required property var row
            required property int index
            width: log.width - 12
            height: log.line
            antialiasing: false
            color: Theme.generalWhite
            Voice {
                width: parent.width
                height: parent.height
                text: parent.row.text
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 10
                color: parent.index === log.count - 1 ? Theme.generalBlack : Theme.faded
            }
        }
    }

    // Between runs: the reason for the pause, and its remaining time.
    Rectangle {
        visible: page.screen.rest
        y: log.y
        width: page.width
        height: log.line
        color: Theme.generalWhite
        Voice {
            id: why
            width: Math.min(implicitWidth, parent.width - 100)
            height: parent.height
            text: page.screen.rest
            color: Theme.generalBlack
        }
        Gauge {
            x: why.width + 12
            width: parent.width - x
            height: 3
            value: page.screen.rested
            anchors.verticalCenter: parent.verticalCenter
        }
    }
}
