import QtQuick
import Quellmar

// A row of a HabitList: the routine's effect, level and habits. The arrow keys move between its buttons.
Pressable {
    id: row

    property string words
    property string level
    property string note
    property string habits
    property real progress: 0
    property bool striped: false
    property bool running: false
    property bool waiting: false  // it has habits, but can't go on; `words` tell why
    property bool locked: false
    property bool canSend: false
    property bool canCall: false
    property bool pinned: false
    property bool selected: false
    property int focusPolicyInside: Qt.TabFocus
    property string atOnce
    pointed: hovered || less.visualFocus || more.visualFocus
    signal rightClicked
    signal sent
    signal calledBack

    function take(callsBack) { (callsBack ? less : more).forceActiveFocus(Qt.TabFocusReason) }
    readonly property bool at: less.activeFocus

    implicitHeight: Theme.phone ? 62 : 50
    focusPolicy: Qt.NoFocus
    Accessible.name: `${row.text} ${row.level}`
    Accessible.description: row.words

    RightClick { onTapped: row.rightClicked() }
    Rectangle {
        anchors { fill: parent; bottomMargin: Theme.line(1) }  // parts rows of one colour
        antialiasing: false
        color: row.running ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Icon {
        visible: row.running || row.waiting || row.locked
        x: 3
        y: Theme.phone ? 7 : 5
        size: Theme.phone ? 18 : row.running ? 16 : 13
        line: row.running ? 2.2 : 1.8
        name: row.running ? "wave" : row.waiting ? "routine" : "lock"
        color: row.running ? Theme.stream : row.waiting ? Theme.ember : Theme.faded
    }
    PinMark { visible: row.pinned; y: Theme.phone ? 30 : 26 }
    Label {
        id: name
        x: Theme.gutter + 2
        y: Theme.phone ? 2 : 3
        width: (Theme.phone ? less.x - 4 : level.x - 6) - x
        height: Theme.phone ? 23 : 20
        text: row.text
        font.bold: row.running || row.waiting
        color: row.locked ? Theme.faded : Theme.generalBlack
    }
    Label {
        x: name.x
        y: name.y + name.height
        width: (Theme.phone ? less.x : note.x) - 6 - x
        height: 17
        text: row.words
        font.pixelSize: Theme.phone ? 12 : 11
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 11
        color: row.waiting ? Theme.ember : Theme.faded
    }
    Label {
        id: note
        x: Theme.phone ? name.x : less.x - 10 - width
        y: Theme.phone ? level.y : name.y + name.height
        height: 17
        text: row.locked ? "" : row.note
        font.pixelSize: Theme.noteSize
        color: Theme.stream
    }
    Label {
        id: level
        x: less.x - width - 10
        y: Theme.phone ? 41 : name.y
        height: Theme.phone ? 17 : name.height
        text: row.level
        font.family: Theme.numberFont
        font.pixelSize: Theme.phone ? 13 : Theme.textSize
        color: name.color
    }
    Gauge {
        visible: !row.locked
        x: Theme.phone && row.note ? note.x + note.width + 8 : name.x
        y: parent.height - (Theme.phone ? 11 : 7)
        width: (Theme.phone ? level.x - 8 : less.x - 10) - x
        height: 3
        value: row.progress
        color: Theme.stream
        track: row.running ? Theme.streamTrack : Theme.grayToBlack
    }
    component Step: Button {
        focusPolicy: row.focusPolicyInside
        width: Theme.buttonHeight
        anchors.verticalCenter: parent.verticalCenter
    }
    Step {
        id: less
        objectName: row.objectName + "-"
        x: more.x - width - 38
        icon.name: "minus"
        blocked: !row.canCall
        Accessible.name: `${row.text} -${row.atOnce}`
        onClicked: row.calledBack()
        Keys.onRightPressed: row.take(false)
    }
    Label {
        x: less.x + less.width
        width: more.x - x
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        text: row.habits
        font.family: Theme.numberFont
        font.bold: true
        color: row.locked ? Theme.faded : Theme.generalBlack
    }
    Step {
        id: more
        objectName: row.objectName + "+"
        x: parent.width - width - 6
        icon.name: "plus"
        blocked: !row.canSend
        Accessible.name: `${row.text} +${row.atOnce}`
        onClicked: row.sent()
        Keys.onLeftPressed: row.take(true)
    }
    RowFrame { selected: row.selected }
}
