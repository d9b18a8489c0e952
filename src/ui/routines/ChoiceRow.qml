import QtQuick
import Quellmar

// A row of a ChoiceList: the routine's effect and level, and a switch, a button or both. The arrow keys move between
// them.
Pressable {
    id: row

    property string words
    property string level
    property string button
    property bool striped: false
    property bool locked: false
    property bool ready: false
    property bool hasSwitch: true
    property bool isOn: false
    property bool pinned: false
    property bool selected: false
    property int focusPolicyInside: Qt.TabFocus
    pointed: hovered || give.visualFocus || knob.visualFocus
    signal rightClicked
    signal pressedButton
    signal switched

    function take(theSwitch) {
        (hasSwitch && (theSwitch || !button) ? knob : give).forceActiveFocus(Qt.TabFocusReason)
    }
    readonly property bool at: knob.activeFocus

    implicitHeight: Theme.phone ? 52 : 40
    focusPolicy: Qt.NoFocus
    Accessible.name: `${row.text} ${row.level}`
    Accessible.description: row.words

    RightClick { onTapped: row.rightClicked() }
    Rectangle {
        anchors { fill: parent; bottomMargin: Theme.line(1) }  // parts rows of one colour
        antialiasing: false
        color: row.isOn && row.hasSwitch ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Icon {
        visible: row.locked
        x: 3
        y: Theme.phone ? 7 : 5
        size: Theme.phone ? 18 : 13
        name: "lock"
        color: Theme.faded
    }
    PinMark { visible: row.pinned; y: Theme.phone ? 30 : 24 }
    Label {
        id: name
        x: Theme.gutter + 2
        y: Theme.phone ? 4 : 2
        width: level.x - 6 - x
        height: Theme.phone ? 24 : 20
        text: row.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.phone ? 13 : 11
        font.bold: row.isOn && row.hasSwitch
        color: row.locked ? Theme.faded : Theme.generalBlack
    }
    Label {
        x: name.x
        y: name.y + name.height
        width: buttons.x - 8 - x
        height: 17
        text: row.words
        font.pixelSize: Theme.phone ? 12 : 11
        color: Theme.faded
    }
    Label {
        id: level
        x: buttons.x - width - 10
        y: name.y
        height: name.height
        text: row.level
        font.family: Theme.numberFont
        font.pixelSize: Theme.phone ? 13 : Theme.textSize
        color: name.color
    }
    Row {
        id: buttons
        anchors { right: parent.right; rightMargin: 6 }
        height: parent.height
        spacing: 10
        Button {
            id: give
            objectName: row.objectName + "!"
            visible: row.button
            anchors.verticalCenter: parent.verticalCenter
            focusPolicy: row.focusPolicyInside
            width: icon.name ? Theme.buttonHeight : implicitWidth
            icon.name: row.button === "+" ? "plus" : ""
            text: icon.name ? "" : row.button
            blocked: !row.ready
            Accessible.name: `${row.button} ${row.text}`
            onClicked: row.pressedButton()
            Keys.onRightPressed: row.take(true)
        }
        Toggle {
            id: knob
            objectName: row.objectName + "?"
            visible: row.hasSwitch
            anchors.verticalCenter: parent.verticalCenter
            focusPolicy: row.focusPolicyInside
            checkable: false
            checked: row.isOn
            blocked: row.locked
            Accessible.name: row.text
            onClicked: row.switched()
            Keys.onLeftPressed: row.take(false)
        }
    }
    RowFrame { selected: row.selected }
}
