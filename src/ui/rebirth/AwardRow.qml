import QtQuick
import Quellmar

// An award or a title: its name, its effect or reward, the progress, and the button that claims or selects it.
Pressable {
    id: row

    property string note
    property string words
    property string buttonText
    property real progress: -1  // 0 to 1; below 0 there is none
    property bool head: false
    property bool striped: false
    property bool fresh: false
    property bool blocked: false
    property bool running: false
    property bool cleared: false
    property bool selected: false
    pointed: hovered || button.visualFocus
    property alias buttonName: button.objectName
    property int stop: Qt.TabFocus           // the focus policy of
    readonly property Item item: button      // what takes the focus for the row
    signal taken

    implicitHeight: head ? (Theme.phone ? 34 : 28) : Theme.phone ? 58 : 46
    focusPolicy: Qt.NoFocus
    Accessible.name: text
    Accessible.description: row.words

    Rectangle {
        anchors.fill: parent
        antialiasing: false
        color: row.running ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Dot { visible: row.fresh; x: 7; y: name.y + (name.height - height) / 2 }
    Icon {
        visible: row.running || row.cleared
        x: 3
        y: name.y + (name.height - height) / 2
        size: 14
        line: 2.2
        name: row.running ? "wave" : "check"
        color: Theme.stream
    }
    Label {
        id: name
        x: Theme.gutter + 2
        y: row.head ? 0 : Theme.phone ? 4 : 3
        width: Math.min(implicitWidth, button.x - 10 - x)
        height: row.head ? parent.height : Theme.phone ? 25 : 20
        text: row.text
        font.bold: row.running || row.head
        color: row.head || row.cleared ? Theme.faded : Theme.generalBlack
    }
    Label {
        x: name.x + name.width + 14
        y: name.y
        width: button.x - 10 - x
        height: name.height
        horizontalAlignment: Text.AlignRight
        text: row.note
        font.pixelSize: Theme.smallSize
    }
    Label {
        visible: !row.head
        x: name.x
        y: name.y + name.height
        width: button.x - 10 - x
        height: Theme.phone ? 20 : 17
        text: row.words
        font.family: Theme.voiceFont
        font.pixelSize: Theme.smallSize
        color: Theme.faded
    }
    Gauge {
        visible: row.progress >= 0
        x: name.x
        y: parent.height - 5
        width: button.x - 10 - x
        height: 3
        value: row.progress
        color: Theme.stream
        track: Theme.grayToBlack
    }
    Button {
        id: button
        visible: !row.head
        focusPolicy: row.stop
        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
        width: Theme.phone ? 110 : 92
        text: row.buttonText
        blocked: row.blocked
        Accessible.name: `${row.text}: ${text}`
        onClicked: row.taken()
    }
    RowFrame { selected: row.selected }
}
