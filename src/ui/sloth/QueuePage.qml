import QtQuick
import Quellmar

// Left: the lines of the selected queue. Right: its switches, and the templates.
Item {
    id: page

    required property var screen

    objectName: "queues"

    QueueTabs { id: tabs; screen: page.screen.queues }
    Button {
        objectName: "startAll"
        anchors.right: parent.right
        height: tabs.height
        icon.name: page.screen.anyRuns ? "pause" : "play"
        text: Say.name("OtherKind.StartStopAllQueues")
        screen: page.screen
    }
    QueueLines {
        id: lines
        y: tabs.height + 6
        width: parent.width - side.width - 22
        height: parent.height - y
        screen: page.screen.lines
    }
    Column {
        id: side
        x: parent.width - width
        y: lines.y
        width: Theme.phone ? 284 : 250
        spacing: Theme.phone ? 4 : 6

        Button {
            objectName: "start"
            width: parent.width
            committing: !page.screen.runs && page.screen.lines.rows.count > 0
            icon.name: page.screen.runs ? "pause" : "play"
            text: page.screen.startText
            onClicked: page.screen.startOrStop()
        }
        OptionList { width: parent.width; screen: page.screen.switches }
        Heading { icon: "file"; text: page.screen.templates.title }
        TemplateList { width: parent.width; columns: 5; screen: page.screen.templates }
        Aside {
            width: parent.width
            text: page.screen.templates.last
        }
    }
}
