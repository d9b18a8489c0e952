import QtQuick
import Quellmar

// A line of a queue: the action, its count and its progress. It is moved by its grip or with its buttons, which are
// below the name in a narrow list. The arrow keys move between its controls.
ListRow {
    id: line

    required property var row
    required property int index
    property bool narrow: false
    property int focusPolicyInside: Qt.TabFocus
    readonly property var controls: [often, up, down, off]
    readonly property int at: controls.findIndex(control => control.activeFocus)

    function take(control) { controls[Math.max(0, control)].forceActiveFocus(Qt.TabFocusReason) }

    text: row.name
    progress: row.progress
    striped: index % 2 === 0
    running: row.running
    waiting: row.waiting
    blocked: row.blocked
    locked: row.locked
    rowId: row.id
    pointed: !grip.held && (hovered || at >= 0)
    focusPolicy: Qt.NoFocus
    readonly property real toolHeight: Theme.phone ? 44 : Theme.rowHeight
    implicitHeight: toolHeight + (narrow ? 20 : 0)
    room: narrow ? 4 : tools.width + 6
    label.height: narrow ? 24 : height
    selected: grip.held || screen.selected === rowId

    Grip {
        id: grip
        objectName: "grip" + line.index
        width: Theme.phone ? 38 : Theme.gutter
        height: parent.height
        index: line.index
        icon.visible: !line.marked
        onMoved: step => line.screen.move(line.row.id, step)
    }
    component Tool: IconButton {
        focusPolicy: line.focusPolicyInside
        width: Theme.phone ? 38 : 22
        height: line.toolHeight
        iconSize: Theme.phone ? 15 : 11
    }
    Row {
        id: tools
        anchors { right: parent.right; bottom: parent.bottom }
        height: line.toolHeight
        Figure {
            height: parent.height
            rightPadding: line.narrow ? 3 : 8
            text: line.row.done
            font.pixelSize: Theme.smallSize
            color: Theme.stream
        }
        NumberField {
            id: often
            objectName: "often" + line.index
            activeFocusOnTab: activeFocus || line.focusPolicyInside === Qt.TabFocus
            width: Theme.phone ? 46 : line.narrow ? 32 : 40
            height: Theme.phone ? 40 : parent.height - 4
            leftPadding: 3
            rightPadding: 5
            textSize: Theme.smallSize
            inputMethodHints: Qt.ImhNone  // "A" is all
            anchors.verticalCenter: parent.verticalCenter
            value: line.row.count
            Accessible.name: `${line.text}: ${Say.word("howOften")}`
            onEntered: text => line.screen.type(line.row.id, text)
        }
        Tool {
            id: up
            objectName: "up" + line.index
            icon.name: "up"
            text: `${line.text}: ${Say.word("moveUp")}`
            onClicked: line.screen.move(line.row.id, -1)
        }
        Tool {
            id: down
            objectName: "down" + line.index
            icon.name: "down"
            text: `${line.text}: ${Say.word("moveDown")}`
            onClicked: line.screen.move(line.row.id, +1)
        }
        Tool {
            id: off
            objectName: "off" + line.index
            icon.name: "close"
            text: `${line.text}: ${Say.name("SelectionWordKind.s_removeFromSloth")}`
            onClicked: line.screen.takeOff(line.row.id)
        }
    }
}
