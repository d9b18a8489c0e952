import QtQuick
import Quellmar

// Covers the whole page area. The button below the resources opens the queues: in place of the resources, or on the
// phone over the right part of the page, where swipes open and close them too.
Item {
    id: overlay

    required property var screen
    readonly property bool open: screen.open
    readonly property real foot: screen.released ? button.height + 6 : 0  // taken from the resources
    readonly property real farEnough: 100

    visible: screen.released

    Pressable {
        id: button
        objectName: "openQueues"
        x: Theme.phone ? 4 : 7
        y: parent.height - height - 5
        width: (Theme.phone ? 178 : 182) - (all.visible ? all.width : 0)
        height: Theme.phone ? 40 : 26
        text: overlay.screen.name
        screen: overlay.screen
        part: overlay.screen.ids.Opener
        Accessible.name: Theme.plain(text)

        Box {
            anchors.fill: parent
            radius: 3
            color: button.hovered ? Theme.stripe : Theme.generalWhite
            border: Theme.leaf
        }
        Icon {
            x: 7
            size: Theme.phone ? 18 : 14
            name: "queue"
            color: Theme.generalBlack
            anchors.verticalCenter: parent.verticalCenter
        }
        Label {
            x: Theme.phone ? 32 : 27
            width: parent.width - x - 4
            height: parent.height
            text: button.text
            font.pixelSize: Theme.phone ? 15 : 12
            // Drawn without a graphics device, a thin line stays only on top of a changed ground if it isn't opaque.
            color: Qt.alpha(Theme.generalBlack, 0.99)
        }
        FocusRing { visible: button.visualFocus; anchors.margins: 0; radius: 3 }
    }
    IconButton {
        id: all
        objectName: "startAllQueues"
        visible: !Theme.phone
        x: button.x + button.width
        y: button.y
        width: 28
        height: button.height
        iconSize: 13
        icon.name: overlay.screen.anyRuns ? "pause" : "play"
        ink: overlay.screen.anyRuns ? Theme.stream : Theme.generalBlack
        text: Say.name("OtherKind.StartStopAllQueues")
        screen: overlay.screen
    }
    SwipeArea {
        enabled: Theme.phone && !overlay.open
        objectName: "pullQueues"
        x: parent.width - 50
        width: 110
        height: parent.height
        onSwiped: (direction, distance) => {
            if (direction === "left" && distance >= overlay.farEnough) overlay.screen.tap(-1, overlay.screen.ids.Opener)
        }
    }
    Loader {
        active: overlay.open
        x: Theme.phone ? parent.width - width - 2 : 5
        y: Theme.phone ? 2 : 6
        width: Theme.phone ? 248 : 182
        height: Theme.phone ? parent.height - 4 : button.y - y - 4
        sourceComponent: Item {
            Shield {}
            Box {
                visible: Theme.phone
                anchors.fill: parent
                radius: 4
                line: 1.7
                color: Theme.generalWhite
                border: Theme.blackGray
            }
            Item {
                objectName: "queueOverlay"
                anchors { fill: parent; margins: Theme.phone ? 7 : 0 }
                Label {
                    x: 2
                    height: close.height
                    width: close.x - x
                    text: Say.name("OtherKind.Sloth_Overlay")
                    font.family: Theme.headingFont
                    font.pixelSize: Theme.headingSize
                    Accessible.role: Accessible.Heading
                }
                IconButton {
                    id: close
                    objectName: "closeQueues"
                    anchors.right: parent.right
                    width: Theme.phone ? 40 : 26
                    height: Theme.phone ? 36 : 22
                    iconSize: Theme.phone ? 16 : 12
                    icon.name: "close"
                    screen: overlay.screen
                    part: overlay.screen.ids.Opener
                }
                QueueTabs {
                    id: tabs
                    y: close.height
                    width: parent.width
                    narrow: true
                    screen: overlay.screen.queues
                }
                OptionList { id: switches; y: tabs.y + tabs.height + 2; width: parent.width; screen: overlay.screen.switches }
                QueueLines {
                    y: switches.y + switches.height + 2
                    width: parent.width
                    height: parent.height - y
                    narrow: true
                    screen: overlay.screen.lines
                }
            }
            SwipeArea {
                anchors.fill: parent
                objectName: "pushQueues"
                onSwiped: (direction, distance) => {
                    if (direction === "right" && distance >= overlay.farEnough) overlay.screen.tap(-1, overlay.screen.ids.Opener)
                }
            }
        }
    }
}
