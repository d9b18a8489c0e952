import QtQuick
import Quellmar

// A page with habits: their number and efficiency above, the routines below.
Item {
    id: page

    required property var screen

    objectName: "habits"

    Pressable {
        id: free
        objectName: "freeHabits"
        width: numbers.width
        height: Theme.phone ? 44 : 32
        Accessible.name: `${Say.name("OtherKind.Available_habit")} ${page.screen.free}/${page.screen.all}`
        screen: page.screen

        Row {
            id: numbers
            height: parent.height
            spacing: 6
            Label { height: parent.height; leftPadding: 4; text: Say.name("OtherKind.Available_habit") }
            Row {
                width: Theme.phone ? 110 : 100
                height: parent.height
                Figure {
                    height: parent.height
                    text: page.screen.free
                    font.pixelSize: Theme.headingSize + 3
                    font.bold: true
                    color: page.screen.free === "0" ? Theme.faded : Theme.generalBlack
                }
                Figure {
                    height: parent.height
                    text: "/" + page.screen.all
                    font.pixelSize: Theme.headingSize
                    color: Theme.faded
                }
            }
            Label {
                height: parent.height
                text: Say.name("OtherKind.Efficiency")
                color: Theme.faded
            }
            Figure {
                height: parent.height
                text: page.screen.power
                color: Theme.faded
            }
        }
        FocusRing { visible: free.visualFocus; anchors.margins: 0; radius: 3 }
    }
    Row {
        anchors.right: parent.right
        height: free.height
        spacing: 4
        AmountSetter { screen: page.screen.amount; name: Say.word("atOnce"); height: parent.height }
        Item { width: 10; height: 1 }
        Button {
            objectName: "callAllBack"
            anchors.verticalCenter: parent.verticalCenter
            text: Say.name("PopupKind.reset_routine")
            blocked: page.screen.free === page.screen.all
            screen: page.screen
            part: page.screen.ids.CallAllBack
        }
    }
    Repeater {
        model: page.screen.lists
        Item {
            id: list

            required property var modelData
            required property int index

            visible: view.count > 0
            x: index * (width + Theme.columnGap)
            y: free.height + 6
            width: (page.width - Theme.columnGap) / 2
            height: page.height - y

            Heading {
                id: heading
                icon: list.modelData.icon
                text: list.modelData.title
                Row {
                    height: 22
                    Caption {
                        visible: !Theme.phone
                        width: list.index === 0 ? 58 : 106  // over the numbers between the buttons
                        height: parent.height
                        horizontalAlignment: Text.AlignHCenter
                        text: Say.name("ResourceKind.habit")
                    }
                    HelpMark { visible: list.index === 0; screen: page.screen; section: page.screen.section }
                }
            }
            LineList {
                id: view
                y: heading.height + 2
                screen: list.modelData

                delegate: HabitRow {
                    objectName: "habit" + row.id
                    atOnce: page.screen.amount.amount
                }
            }
        }
    }
    Loader {
        active: page.screen.beside
        x: page.width - width
        y: free.height + 6
        width: (page.width - Theme.columnGap) / 2
        height: page.height - y
        Component.onCompleted: if (active) setSource(page.screen.besidePage, { screen: page.screen.beside })
    }
}
