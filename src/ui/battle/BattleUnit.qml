import QtQuick
import Quellmar

// A unit: name, hit points, and the skill that it charges.
Pressable {
    id: unit

    required property var row
    property bool isEnemy: false
    property bool lively: true   // flying numbers, and a colour that fades with the hit points
    property string fallenWord
    property string waitingWord  // while another unit charges
    property bool isThere: false  // don't animate the values it starts with
    readonly property color blood: isEnemy ? Theme.foe : Theme.stream

    implicitWidth: 340
    implicitHeight: 55
    text: row.name
    Component.onCompleted: isThere = true
    Accessible.name: `${row.name}, ${row.fallen ? fallenWord : row.hpText + ", " + (row.skill || waitingWord)}`

    // A number that rises and disappears.
    component Flying: Box {
        id: plate

        objectName: "flying"

        property alias text: words.text
        property alias ink: words.color
        property alias bold: words.font.bold
        property int number: 0
        property real low: 0
        readonly property bool isOn: rise.running

        visible: isOn
        y: low
        width: words.implicitWidth + 14
        height: Theme.phone ? 20 : 18
        radius: height / 2
        color: Theme.night
        onNumberChanged: number > 0 && unit.isThere && unit.lively ? rise.restart() : rise.stop()
        Figure {
            id: words
            anchors.centerIn: parent
            font.bold: true
            color: Theme.nightInk
        }
        NumberAnimation {
            id: rise
            target: plate
            property: "y"
            from: plate.low
            to: plate.low - (Theme.still ? 0 : 10)
            duration: 600
        }
    }

    Ground {
        visible: !unit.row.fallen
        color: Theme.stripe
    }
    Box { visible: unit.row.fallen; anchors.fill: parent; radius: 2; border: Theme.grayToBlack }

    Label {
        id: name
        x: 8
        y: 2
        width: Math.min(implicitWidth, hp.x - x - signs.width - 12)
        height: 20
        text: unit.row.name
        font.bold: !unit.row.fallen
        font.pixelSize: Theme.phone ? 14 : Theme.textSize
        color: unit.row.fallen ? Theme.faded : Theme.generalBlack
    }
    Row {
        id: signs
        x: name.x + name.width + 6
        y: 2
        height: 20
        spacing: 3
        Repeater {
            model: unit.row.elements
            Icon { size: 12; name: modelData; color: Theme.faded; anchors.verticalCenter: parent.verticalCenter }
        }
        Label { visible: text; height: parent.height; text: unit.row.gifts; textFormat: Text.RichText }
    }
    Figure {
        id: hp
        x: parent.width - width - 8
        y: 2
        height: 20
        text: unit.row.hpText
        font.pixelSize: Theme.phone ? 14 : 12
        color: name.color
    }
    // Shows the lost hit points for a moment.
    Gauge {
        id: bar
        x: 8
        y: 23
        width: parent.width - 16
        height: 5
        value: unit.lively ? Math.max(lately, unit.row.hp) : unit.row.hp
        color: Theme.faded
        property real lately: unit.row.hp
        Behavior on lately { enabled: unit.lively && !Theme.still; NumberAnimation { duration: 400 } }
    }
    Gauge {
        visible: unit.row.hp > 0
        x: bar.x
        y: bar.y
        width: bar.width
        height: bar.height
        value: unit.row.hp
        color: unit.lively ? Qt.tint(unit.blood, Qt.rgba(0.5, 0.5, 0.5, pale)) : unit.blood
        track: "transparent"
        readonly property real pale: Math.round(8 * (1 - unit.row.hp)) / 16
    }

    Label {
        visible: unit.row.fallen
        x: 8
        y: 31
        height: 20
        text: unit.fallenWord
        font.family: Theme.voiceFont
        font.italic: Theme.italics
        color: Theme.faded
    }
    Item {
        visible: !unit.row.fallen
        x: 8
        y: 30
        width: parent.width - 16
        height: 22

        Row {
            id: elements
            height: parent.height
            spacing: 3
            Repeater {
                model: unit.row.skillElements
                Icon {
                    size: 13; name: modelData; color: Theme.generalBlack
                    anchors.verticalCenter: parent.verticalCenter
                }
            }
        }
        Label {
            x: elements.width > 0 ? elements.width + 5 : 0
            width: line.x - x - 8
            height: parent.height
            text: unit.row.skill || unit.waitingWord
            font.pixelSize: Theme.phone ? 14 : 12
            color: unit.row.skill ? Theme.generalBlack : Theme.faded
        }
        Gauge {
            id: line
            visible: unit.row.skill
            x: parent.width - width
            y: 7
            width: 112
            height: 7
            value: unit.row.charge
            color: Theme.generalBlack
            filling: unit.row.skillColor || "#E6E6E6"
        }
        Gauge {
            visible: unit.row.mana >= 0
            x: line.x
            y: 18
            width: line.width
            height: 2
            value: unit.row.mana
            color: Theme.faded
        }
    }

    // Both stay between the skill's name and its line, below the name and the hit points.
    Flying {
        id: hit
        low: 34
        x: line.x - width
        text: unit.row.hit
        number: unit.row.hits
        ink: unit.row.hit.startsWith("+") ? "#00FF7F" : Theme.nightInk
    }
    Flying {
        low: 38
        x: line.x - width + 6 - (hit.isOn ? hit.width : 0)
        text: unit.row.blow
        number: unit.row.blows
        color: "transparent"
        ink: Theme.faded
        bold: false
    }

    RowFrame { focused: unit.visualFocus; hovered: unit.hovered }
}
