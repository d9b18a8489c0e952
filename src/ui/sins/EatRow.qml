import QtQuick
import Quellmar

// A dish, or a thing to examine: its level, what the next level needs, and a button to eat. Upgrades add a switch for
// automatic eating, a field for the amount to keep, and a button that produces more. On the phone the row itself is
// tapped.
Pressable {
    id: row

    property string raises  // the stats that its levels raise
    property string level
    property string count
    property real progress: 0
    property bool striped: false
    property bool pinned: false
    property bool blocked: false
    property string button
    property bool hasSwitch: false
    property string switchName
    property string switchText
    property bool isOn: false
    property bool canSwitch: false
    property bool hasField: false
    property string keeps
    property bool hasCook: false  // some row has
    property string cook
    property bool canCook: false
    property bool selected: false
    readonly property bool cookPointed: cookIt.hovered || cookIt.visualFocus
    readonly property bool switchPointed: knob.hovered || knob.visualFocus
    readonly property bool fieldPointed: field.hovered || field.activeFocus
    pointed: !cookPointed && !switchPointed && !fieldPointed && (hovered || item.visualFocus)
    property alias buttonName: eat.objectName
    // Where the columns are, which is the same in every row
    readonly property real raisesAt: name.x + (Theme.phone ? 180 : 148)
    readonly property real levelEnd: level.x + level.width
    readonly property real gaugeEnd: bites.x + bites.width
    property int stop: Qt.TabFocus                        // the focus policy of
    readonly property Item item: Theme.phone ? row : eat  // what takes the focus for the row
    signal rightClicked
    signal eaten
    signal cooked
    signal switched
    signal kept(string typed)

    implicitHeight: Theme.phone ? 44 : 32
    focusPolicy: Theme.phone ? stop : Qt.NoFocus
    Accessible.name: `${row.text} ${row.level}`

    RightClick { onTapped: row.rightClicked() }
    Rectangle {
        anchors.fill: parent
        antialiasing: false
        color: row.isOn && row.hasSwitch ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Icon {
        visible: row.pinned || (row.isOn && row.hasSwitch)
        x: 3
        size: row.pinned ? 12 : 16
        line: row.pinned ? 1.7 : 2.2
        name: row.pinned ? "pin" : "wave"
        color: row.pinned ? Theme.faded : Theme.stream
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: name
        x: Theme.gutter
        width: level.x - x - 6
        height: parent.height
        text: row.text
        color: row.blocked ? Theme.faded : Theme.generalBlack
    }
    Label {
        readonly property real room: level.x - x - 12

        visible: implicitWidth <= room  // else only the tooltip shows it
        x: name.x + Math.max(Theme.phone ? 180 : 148, name.implicitWidth + 14)
        height: parent.height
        text: row.raises
        font.pixelSize: Theme.smallSize
        color: Theme.faded
    }
    Label {
        id: level
        x: bites.x - width - 16
        height: parent.height
        text: row.level
        font.family: Theme.numberFont
        color: name.color
    }
    Item {
        id: bites
        x: Math.min(tools.x, row.width - (Theme.phone ? 80 : 0)) - width - 14  // on the phone, beside the heading's marks
        width: Theme.phone ? 90 : 110
        height: parent.height
        Label {
            y: 1
            width: parent.width
            height: parent.height - 8
            horizontalAlignment: Text.AlignRight
            text: row.count
            font.family: Theme.numberFont
            font.pixelSize: Theme.noteSize
            color: Theme.faded
        }
        Gauge {
            y: parent.height - (Theme.phone ? 10 : 8)
            width: parent.width
            height: 3
            value: row.progress
            color: Theme.stream
            track: row.isOn && row.hasSwitch ? Theme.streamTrack : Theme.grayToBlack
        }
    }
    Row {
        id: tools
        anchors { right: parent.right; rightMargin: 4 }
        height: parent.height
        spacing: 8
        Toggle {
            id: knob
            objectName: row.buttonName + "?"
            visible: row.hasSwitch
            text: row.switchText
            anchors.verticalCenter: parent.verticalCenter
            focusPolicy: row.stop
            checkable: false
            checked: row.isOn
            blocked: !row.canSwitch
            Accessible.name: `${row.switchName}: ${row.text}`
            onClicked: row.switched()
        }
        NumberField {
            id: field
            objectName: row.buttonName + "#"
            visible: row.hasField
            anchors.verticalCenter: parent.verticalCenter
            width: Theme.phone ? 60 : 50
            height: Theme.phone ? 40 : 22
            leftPadding: 4
            rightPadding: 6
            activeFocusOnTab: activeFocus || row.stop === Qt.TabFocus
            value: row.keeps
            Accessible.name: row.text
            onEntered: typed => row.kept(typed)
        }
        Button {
            id: cookIt
            objectName: row.buttonName + "+"
            visible: row.hasCook && !Theme.phone
            opacity: row.cook ? 1 : 0
            enabled: row.cook
            anchors.verticalCenter: parent.verticalCenter
            width: 76
            height: 26
            focusPolicy: row.stop
            text: row.cook
            blocked: !row.canCook
            Accessible.name: `${text} ${row.text}`
            onClicked: row.cooked()
        }
        Button {
            id: eat
            focusPolicy: row.stop
            visible: !Theme.phone
            anchors.verticalCenter: parent.verticalCenter
            width: 76
            height: 26
            text: row.button
            blocked: row.blocked
            Accessible.name: `${text} ${row.text}`
            onClicked: row.eaten()
        }
    }
    RowFrame { selected: row.selected; focused: row.visualFocus }
}
