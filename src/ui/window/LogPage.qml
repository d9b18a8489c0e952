import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: Say.name("OtherKind.Log")

    LogList {
        id: lines

        objectName: "log"
        Accessible.name: Say.name("OtherKind.Log")
        anchors.fill: parent
        focus: true
        cacheBuffer: 400
        model: page.screen.lines
        delegate: Item {
            required property var row
            width: lines.width - 16
            height: line.height + 9
            Prose {
                id: line
                y: 4
                width: parent.width
                text: row.text
                Accessible.role: Accessible.StaticText
                Accessible.name: Theme.plain(text)
                font.pixelSize: Theme.phone ? 15 : 14
            }
            Rule { y: parent.height - height; width: parent.width }
        }
    }
}
