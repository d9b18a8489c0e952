import QtQuick
import Quellmar

// The lines of a queue under its name. They can be put into another order, counted and taken off.
Item {
    id: list

    required property var screen
    property bool narrow: false

    Heading {
        id: heading
        width: parent.width
        icon: list.narrow ? "" : "queue"
        text: list.screen.title
        Row {
            height: parent.height
            Label {
                objectName: "places"
                height: parent.height
                text: list.screen.places
                font.family: Theme.numberFont
                font.pixelSize: Theme.smallSize
                color: Theme.faded
            }
            HelpMark { objectName: "helpMark"; visible: !list.narrow; screen: list.screen; section: "sloth_action" }
        }
    }
    ScrollList {
        id: view

        // One stop of the Tab key: from there the arrows go from line to line, and to the control beside.
        function go(to, control) {
            if (to < 0 || to >= count) return
            currentIndex = to
            positionViewAtIndex(to, ListView.Contain)
            itemAtIndex(to).take(control)
        }

        y: heading.height + 2
        width: parent.width + (list.narrow ? 6 : 10)  // its bar stands beside the rows
        height: parent.height - y
        highlightFollowsCurrentItem: false
        model: list.screen.rows
        delegate: FocusScope {  // so that a line that moves takes the focus along
            id: place

            required property var row
            required property int index

            function take(control) { line.take(control) }

            width: list.width
            height: line.height
            QueueLine {
                id: line
                objectName: "line" + place.index
                width: parent.width
                index: place.index
                narrow: list.narrow
                text: place.row.name
                count: place.row.count
                done: place.row.done
                progress: place.row.progress
                striped: place.row.striped
                running: place.row.running
                blocked: place.row.blocked
                locked: place.row.locked
                words: list.screen.words
                focusPolicyInside: place.ListView.isCurrentItem || place.activeFocus ? Qt.StrongFocus : Qt.ClickFocus
                onClicked: if (Theme.phone) list.screen.tap(place.row.id)
                onLookedAtChanged: list.screen.point(place.row.id, lookedAt)
                onMoved: step => list.screen.move(place.row.id, step)
                onTyped: count => list.screen.type(place.row.id, count)
                onTakenOff: list.screen.takeOff(place.row.id)
                Keys.onUpPressed: view.go(place.index - 1, at)
                Keys.onDownPressed: view.go(place.index + 1, at)
            }
        }
    }
    Label {
        visible: view.count === 0
        x: 4
        y: view.y + 8
        width: parent.width - 2 * x
        text: list.screen.hint
        wrapMode: Text.Wrap
        elide: Text.ElideNone
        font.family: Theme.voiceFont
        font.pixelSize: Theme.voiceSize
        color: Theme.faded
    }
}
