import QtQuick
import Quellmar

Leaf {
    id: page

    required property var screen

    title: screen.name

    ScrollList {
        id: lines

        property bool follows: true  // the newest is in sight, and so shall the next one be

        objectName: "notes"
        Accessible.name: page.screen.name
        anchors.fill: parent
        focus: true
        activeFocusOnTab: true
        currentIndex: -1  // the list has the focus, none of its lines
        cacheBuffer: 400
        model: page.screen.lines
        delegate: Item {
            required property var row
            width: lines.width - 16
            height: note.height + 9
            Prose {
                id: note
                y: 4
                width: parent.width
                text: row.text
                font.pixelSize: Theme.phone ? 15 : 14
            }
            Rule { y: parent.height - height; width: parent.width }
        }
        onCountChanged: if (follows) Qt.callLater(positionViewAtEnd)
        onContentYChanged: follows = atYEnd
        Component.onCompleted: positionViewAtEnd()

        Keys.onPressed: event => {
            const steps = {
                [Qt.Key_Up]: -40, [Qt.Key_Down]: 40, [Qt.Key_PageUp]: -height * 0.9,
                [Qt.Key_PageDown]: height * 0.9, [Qt.Key_Space]: height * 0.9
            }
            if (event.key in steps) scroll(steps[event.key])
            else if (event.key === Qt.Key_Home) positionViewAtBeginning()
            else if (event.key === Qt.Key_End) positionViewAtEnd()
            else return
            event.accepted = true
        }
    }
}
