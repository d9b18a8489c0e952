import QtQuick
import Quellmar

// An item of the shop: its name, description and number, and the button. On the phone the row itself is tapped.
Pressable {
    id: row

    property string words
    property string count
    property string price
    property bool head: false
    property bool striped: false
    property bool fresh: false
    property bool blocked: false
    property bool running: false
    property bool cleared: false
    property bool selected: false
    pointed: hovered || item.visualFocus
    property alias buttonName: button.objectName
    property alias repeats: button.autoRepeat
    property int stop: Qt.TabFocus                           // the focus policy of
    readonly property Item item: Theme.phone ? row : button  // what takes the focus for the row
    signal bought

    implicitHeight: Theme.phone ? Theme.rowHeight : head ? 30 : 32
    focusPolicy: Theme.phone ? stop : Qt.NoFocus

    Rectangle {
        anchors { fill: parent; bottomMargin: Theme.line(1) }  // parts rows of one colour
        antialiasing: false
        color: row.running ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Dot { visible: row.fresh; x: 6; anchors.verticalCenter: parent.verticalCenter }
    Icon {
        visible: row.running || row.cleared
        x: 3
        size: 14
        line: 2.2
        name: row.running ? "wave" : "check"
        color: Theme.stream
        anchors.verticalCenter: parent.verticalCenter
    }
    Label {
        id: name
        x: row.head ? 2 : Theme.gutter
        width: row.head ? 400 : 190
        height: parent.height
        text: row.text
        font.family: row.head ? Theme.headingFont : Theme.textFont
        font.pixelSize: row.head ? Theme.headingSize : Theme.textSize
        font.bold: row.running
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 11
        color: !row.head && row.blocked && !row.running ? Theme.faded : Theme.generalBlack
    }
    Rule { visible: row.head; y: parent.height - 2; width: parent.width; color: Theme.blackGray }
    Label {
        x: name.x + name.width + 8
        width: count.x - x - 8
        height: parent.height
        text: row.words
        font.family: Theme.voiceFont
        font.pixelSize: Theme.smallSize
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 11
        color: Theme.faded
    }
    Label {
        id: count
        x: parent.width - width - (Theme.phone ? 84 : 104)
        width: Theme.phone ? 76 : 60
        height: parent.height
        horizontalAlignment: Text.AlignRight
        text: row.count
        font.family: Theme.numberFont
        color: row.blocked ? Theme.faded : Theme.generalBlack
    }
    Button {
        id: button
        focusPolicy: row.stop
        visible: row.price && !Theme.phone
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        width: 84
        height: 26
        text: row.price
        font.family: Theme.numberFont
        blocked: row.blocked
        Accessible.name: row.text + " " + text
        onClicked: row.bought()
    }
    Label {
        visible: Theme.phone
        anchors { right: parent.right; rightMargin: 10 }
        height: parent.height
        text: row.price
        font.family: Theme.numberFont
        color: row.blocked ? Theme.faded : Theme.generalBlack
    }
    RowFrame { selected: row.selected; focused: row.visualFocus }
}
