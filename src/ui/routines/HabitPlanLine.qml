import QtQuick
import Quellmar

// A line of a plan: the routine, the number of habits, and how many of them are allocated. It is moved by its grip or
// with the two arrows.
Item {
    id: item

    required property int index
    required property var screen
    required property var line
    property bool last: false
    readonly property var controls: [number, choice, up, down, off]
    readonly property int at: controls.findIndex(control => control.activeFocus)

    function take(control) {
        const wanted = controls[Math.max(0, control)]
        const taken = wanted.enabled ? wanted : off
        taken.forceActiveFocus(Qt.TabFocusReason)
    }

    height: Theme.phone ? 54 : 38
    z: grip.held ? 1 : 0

    Ground {
        color: grip.held ? Theme.streamTint : item.index % 2 ? Theme.generalWhite : Theme.stripe
    }
    Grip {
        id: grip
        objectName: item.objectName + "Grip"
        width: Theme.phone ? 40 : 26
        height: parent.height
        index: item.index
        onMoved: step => item.screen.move(item.line.id, step)
        icon.x: (width - icon.size) / 2
        icon.size: 16
        icon.anchors.verticalCenterOffset: -3  // beside the number
    }
    NumberField {
        id: number
        objectName: item.objectName + "Number"
        x: grip.width + 4
        width: Theme.phone ? 70 : 56
        y: 3
        height: parent.height - 12
        value: item.line.number
        Accessible.name: item.line.name
        onEntered: text => item.screen.type(item.line.id, text)
    }
    Dropdown {
        id: choice
        objectName: item.objectName + "Choice"
        x: number.x + number.width + 8
        width: buttons.x - x - 4
        y: number.y
        height: number.height
        model: item.screen.choices
        currentIndex: item.line.choice
        displayText: item.line.name  // also for a routine that isn't among the choices
        onActivated: index => {
            item.screen.choose(item.line.id, index)
            currentIndex = Qt.binding(() => item.line.choice)
        }
    }
    Gauge {
        x: number.x
        y: parent.height - 6
        width: choice.x + choice.width - x
        height: 3
        value: item.line.progress
    }
    Row {
        id: buttons
        x: parent.width - width
        y: number.y + (number.height - height) / 2
        IconButton {
            id: up
            objectName: item.objectName + "Up"
            enabled: item.index > 0
            iconSize: 13
            icon.name: "up"
            text: `${item.line.name} -1`
            onClicked: item.screen.move(item.line.id, -1)
        }
        IconButton {
            id: down
            objectName: item.objectName + "Down"
            enabled: !item.last
            iconSize: 13
            icon.name: "down"
            text: `${item.line.name} +1`
            onClicked: item.screen.move(item.line.id, +1)
        }
        IconButton {
            id: off
            objectName: item.objectName + "Remove"
            iconSize: 13
            icon.name: "close"
            text: `${Say.name("OtherKind.Remove")} ${item.line.name}`
            onClicked: item.screen.remove(item.line.id)
        }
    }
}
