import QtQuick
import Quellmar

Item {
    id: page

    required property var screen
    readonly property bool hasAccount: screen.online.count > 0

    component Reading: Ways { icon: "story"; title: Say.word("reading"); rows: page.screen.readings }
    component Ways: Column {
        id: ways

        property alias title: heading.text
        property alias icon: heading.icon
        property alias rows: list.model

        width: (page.width - 24) / 2
        Heading { id: heading }
        Repeater {
            id: list
            MenuButton {
                objectName: "way" + row.id
                width: ways.width
                screen: page.screen
            }
        }
    }

    ScrollArea {
        width: parent.width + 10  // its bar stands beside the ways
        height: parent.height - version.height - 4
        Column {
            spacing: 10
            Ways { icon: "file"; title: Say.word("saving"); rows: page.screen.saves }
            Ways { visible: page.hasAccount; icon: "cloud"; title: Say.word("online"); rows: page.screen.online }
            Reading { visible: !page.hasAccount }
        }
        Column {
            x: page.width - width
            spacing: 10
            Reading { visible: page.hasAccount }
            Ways { icon: "boat"; title: Say.word("leaving"); rows: page.screen.exits }
        }
    }
    Label {
        id: version
        objectName: "version"
        x: 2
        y: parent.height - height
        width: parent.width - 4
        height: 20
        text: page.screen.version
        font.pixelSize: Theme.noteSize
        color: Theme.faded
    }

    Connections {
        target: page.screen
        function onFileWanted(proposal) { fileDialogs.save(proposal, files => page.screen.saveToFile(files[0])) }
    }
}
