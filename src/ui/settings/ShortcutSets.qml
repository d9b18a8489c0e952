import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: Say.name("OtherKind.Shortcut_Label")

    ScrollArea {
        anchors.fill: parent
        Column {
            width: page.inner.width
            Prose {
                x: 4
                width: parent.width - 8
                bottomPadding: 8
                text: Say.word("aboutShortcutTemplates")
                color: Theme.faded
            }
            Repeater {
                model: page.screen.rows
                Item {
                    id: set

                    required property var row
                    required property int index

                    width: parent.width
                    height: Theme.phone ? 52 : 40
                    Rule { visible: set.index > 0; width: parent.width }
                    Pressable {
                        id: about
                        width: buttons.x - 8
                        height: parent.height
                        text: set.row.name
                        screen: page.screen
                        rowId: set.row.id
                        Label {
                            id: name
                            x: 4
                            width: Math.min(implicitWidth, parent.width - x)
                            height: parent.height
                            text: set.row.name
                        }
                        Label {
                            x: name.x + name.width + 16
                            width: Math.max(0, parent.width - x)
                            height: parent.height
                            text: set.row.contents
                            color: Theme.faded
                        }
                        RowFrame { focused: about.visualFocus }
                    }
                    Row {
                        id: buttons
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        spacing: 8
                        Button {
                            objectName: "assign" + set.row.id
                            visible: page.screen.selecting
                            text: Say.name("SelectionWordKind.assign_shortcut")
                            screen: page.screen; rowId: set.row.id; part: page.screen.ids.Assign
                        }
                        Button {
                            objectName: "use" + set.row.id
                            text: Say.name("OtherKind.Use")
                            screen: page.screen; rowId: set.row.id; part: page.screen.ids.Use
                            blocked: set.row.isEmpty
                        }
                        Button {
                            objectName: "keep" + set.row.id
                            text: Say.name("SelectionWordKind.overrideTemplate_slot")
                            screen: page.screen; rowId: set.row.id; part: page.screen.ids.Keep
                        }
                        Button {
                            objectName: "rename" + set.row.id
                            text: Say.name("SelectionWordKind.nameEdit_slot")
                            screen: page.screen; rowId: set.row.id; part: page.screen.ids.Rename
                        }
                    }
                }
            }
        }
    }
}
