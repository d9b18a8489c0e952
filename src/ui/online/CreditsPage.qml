import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: Say.name("BackerTextKind.textOnButton")

    Label {
        id: header
        width: parent.width
        text: Say.name("BackerTextKind.header")
        font.family: Theme.voiceFont
        color: Theme.faded
    }
    ScrollArea {
        id: names
        y: header.height + 14
        width: parent.width
        height: parent.height - y
        Prose {
            objectName: "supporters"
            width: names.width - 16
            text: page.screen.names
            font.pixelSize: Theme.textSize
        }
    }
    Keys.onUpPressed: names.scroll(-Theme.rowHeight)
    Keys.onDownPressed: names.scroll(Theme.rowHeight)
}
