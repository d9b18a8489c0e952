import QtQuick
import Quellmar

Item {
    id: bar

    required property var screen

    // New slots are added at the end.
    Grid {
        id: slots
        flow: Theme.phone ? Grid.TopToBottom : Grid.LeftToRight
        columns: Theme.phone ? 1 : 9
        spacing: Theme.phone ? 3 : 4
        Repeater {
            model: bar.screen.slots
            ShortcutSlot {
                required property var row
                objectName: "slot" + row.id
                number: row.id
                icon.name: row.icon
                text: row.letter
                blocked: row.blocked
                Accessible.name: row.id + " " + row.name
                screen: bar.screen
                rowId: row.id
            }
        }
    }
    Caption {
        visible: !Theme.phone && bar.screen.isUnused
        x: slots.width + 8
        height: slots.height
        text: Say.name("OtherKind.Shortcut_Label")
        color: Theme.clothInk
    }
    Pressable {
        id: templates
        objectName: "shortcutTemplates"
        visible: bar.screen.hasTemplates
        x: Theme.phone ? 0 : -15
        y: Theme.phone ? slots.height + 3 : 0
        width: Theme.phone ? 45 : 14
        height: Theme.phone ? 40 : 32
        text: Say.name("OtherKind.Shortcut_Label")
        onClicked: bar.screen.openTemplates()
        Box { visible: templates.hovered; anchors.fill: parent; radius: 3; color: Theme.mainTabHover }
        Icon {
            anchors.centerIn: parent
            size: Theme.phone ? 20 : 12
            line: 1.9
            name: "down"
            color: Theme.clothInk
        }
        FocusRing { visible: templates.visualFocus; anchors.margins: 0 }
    }
}
