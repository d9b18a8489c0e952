import QtQuick
import Quellmar

// A row of a list of actions, upgrades, dungeons and so on. No state is shown by colour alone.
Pressable {
    id: row

    property bool striped: false   // the first row of a list is, then every other
    property bool running: false
    property bool waiting: false   // selected, but it can't run at the moment
    property real progress: -1     // 0 to 1; below 0 there is none
    property bool blocked: false   // its cost or requirement isn't met
    property string obstacle       // what is missing for it; shown where there is room
    property bool full: false      // the obstacle is that something is full
    property bool locked: false    // shows what unlocks it instead of its name
    property bool fresh: false     // new since the player last looked, or due
    property bool due: false       // something to claim or to do
    property bool pinned: false
    property bool cleared: false
    property bool answers: true    // to a click, and looks pressed meanwhile
    property real room: 0          // width at the right that is left free for other items
    property alias label: label
    signal rightClicked

    readonly property bool lit: screen !== null && rowId !== -1 && screen.lit === rowId  // a click did something
    readonly property bool marked: running || waiting || locked || fresh
    readonly property real end: tail.item ? tail.x : width - room  // of the text

    implicitHeight: Theme.rowHeight
    Accessible.description: obstacle

    RightClick { onTapped: row.rightClicked() }
    Rectangle {
        anchors { fill: parent; bottomMargin: row.running ? Theme.line(1) : 0 }  // parts running rows
        antialiasing: false
        color: row.down && row.answers ? Theme.grayToBlack : row.lit ? Theme.streamFlash
             : row.running ? Theme.streamTint : row.striped ? Theme.stripe : Theme.generalWhite
    }
    Loader {
        active: row.marked
        y: Math.round(label.y + label.height / 2)
        sourceComponent: row.running ? wave : row.waiting ? hourglass : row.locked ? lock : news
    }
    Label {
        id: label
        x: Theme.gutter
        width: (reason.item?.fits ? reason.item.start : row.end) - x - 6
        height: parent.height - (row.running && row.progress >= 0 ? 1 : 0)
        text: row.text
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.phone ? 13 : 11
        font.bold: row.running || row.waiting
        color: row.blocked || row.locked ? Theme.faded : Theme.generalBlack
    }
    Loader {
        id: reason
        active: row.obstacle
        anchors.fill: parent
        sourceComponent: Item {
            readonly property real start: row.end - words.width - 6
            readonly property bool fits: start - 6 - label.x > 0.88 * label.implicitWidth  // the name shrinks as much
            Label {
                id: words
                visible: parent.fits
                x: parent.start
                height: parent.height
                text: row.obstacle
                font.pixelSize: Theme.noteSize
                color: row.full ? Theme.full : Theme.cost
            }
        }
    }
    Loader {
        id: tail
        active: row.pinned || row.cleared || (row.progress >= 0 && !row.running)
        anchors { right: parent.right; rightMargin: 5; verticalCenter: parent.verticalCenter }
        sourceComponent: Row {
            spacing: 3
            Gauge {
                visible: row.progress >= 0 && !row.running
                width: Theme.phone ? 30 : 26
                height: Theme.phone ? 4 : 3
                value: row.progress
                anchors.verticalCenter: parent.verticalCenter
            }
            Tick { visible: row.cleared }
            Icon { visible: row.pinned; size: 12; line: 1.7; name: "pin"; color: Theme.faded }
        }
    }
    Loader {
        active: row.running && row.progress >= 0
        x: Theme.gutter
        y: parent.height - height - 2
        width: parent.width - row.room - x - 6
        height: Theme.phone ? 3 : 2
        sourceComponent: Gauge {
            value: row.progress
            track: Theme.streamTrack
        }
    }
    Loader {
        active: row.hovered || row.visualFocus
        z: 1  // above the row's buttons
        anchors.fill: parent
        sourceComponent: RowFrame { focused: row.visualFocus; hovered: row.hovered }
    }

    Component {
        id: wave
        Item {
            Icon {
                x: 2; size: Theme.phone ? 18 : 16; line: 2.2; name: "wave"; color: Theme.stream
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
    Component {
        id: hourglass
        Item {
            Icon {
                x: 3; size: Theme.phone ? 16 : 14; name: "routine"; color: Theme.generalBlack
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
    Component {
        id: lock
        Item {
            Icon {
                x: 4; size: Theme.phone ? 14 : 12; name: "lock"; color: Theme.faded
                anchors.verticalCenter: parent.verticalCenter
            }
        }
    }
    Component {
        id: news
        Item { Dot { due: row.due; x: Theme.phone ? 7 : 6; anchors.verticalCenter: parent.verticalCenter } }
    }
}
