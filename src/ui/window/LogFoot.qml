import QtQuick
import Quellmar

// The last lines of the log, and the button that opens all of it.
Item {
    id: foot

    required property var screen

    implicitHeight: 71

    Rule { x: 1; width: parent.width - 2; color: Theme.blackGray }
    Rule { x: 1; y: 2.5; width: parent.width - 2; thickness: 1.7; color: Theme.blackGray }
    Column {
        x: 14
        y: 9
        width: button.x - x - 12
        Repeater {
            model: foot.screen.lines
            Voice {
                width: parent.width
                height: 19
                text: modelData
                Accessible.role: Accessible.StaticText
                Accessible.name: Theme.plain(text)
                color: index === foot.screen.latest ? Theme.generalBlack : Theme.faded
            }
        }
    }
    Button {
        id: button
        objectName: "openLog"
        anchors { right: parent.right; rightMargin: 12 }
        y: 24
        icon.name: "story"
        text: Say.name("OtherKind.Log")
        onClicked: foot.screen.open()
    }
}
