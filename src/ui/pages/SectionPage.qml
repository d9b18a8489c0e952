import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen
    property int pointed: -1       // the part under the pointer
    property bool byKeys: false    // the player goes about it by keyboard

    title: screen.name

    Keys.onPressed: event => {
        // A key is for the part under the pointer, or else for the open one.
        const part = pointed >= 0 ? pointed : tree.currentItem ? tree.currentItem.row.id : -1
        event.accepted = true
        if (part >= 0 && screen.foldByKey(part, event.key, event.modifiers)) return
        switch (event.key) {
        case Qt.Key_PageUp: return reading.scroll(-reading.height * 0.9)
        case Qt.Key_PageDown:
        case Qt.Key_Space: return reading.scroll(reading.height * 0.9)
        case Qt.Key_Home: return reading.scroll(-reading.contentHeight)
        case Qt.Key_End: return reading.scroll(reading.contentHeight)
        }
        event.accepted = false
    }

    ScrollList {
        id: tree
        objectName: "sections"
        width: Theme.phone ? 290 : 230
        height: parent.height
        focus: true
        activeFocusOnTab: true
        keyNavigationEnabled: false
        highlightMoveDuration: 0
        model: page.screen.labels
        currentIndex: page.screen.line
        Accessible.role: Accessible.Tree
        Accessible.name: page.screen.title || page.screen.name
        Keys.onUpPressed: { page.screen.step(-1); page.byKeys = true }
        Keys.onDownPressed: { page.screen.step(1); page.byKeys = true }
        Keys.onLeftPressed: { page.screen.goOut(); page.byKeys = true }
        Keys.onRightPressed: { page.screen.goIn(); page.byKeys = true }
        Keys.onReturnPressed: page.screen.click(currentItem.row.id, false)

        delegate: Item {
            id: label

            required property var row
            required property int index
            readonly property bool current: ListView.isCurrentItem
            readonly property string text: row.name
            readonly property real mark: 4 + row.depth * 14  // where the arrow is

            width: tree.width - 10
            height: Theme.phone ? 40 : 26
            Accessible.role: Accessible.TreeItem
            Accessible.name: text
            Accessible.selected: current

            Rectangle {
                visible: label.current || hover.hovered
                anchors.fill: parent
                antialiasing: false
                color: Theme.stripe
            }
            Icon {
                visible: label.row.folds
                x: label.mark
                size: Theme.phone ? 14 : 11
                line: 2.3
                name: label.row.open ? "down" : "right"
                color: Theme.faded
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                id: words
                x: label.mark + (Theme.phone ? 22 : 17)
                width: Math.min(implicitWidth, parent.width - x - 16)
                height: parent.height
                text: label.row.name
                font.bold: label.current
            }
            Rule {
                visible: label.current
                x: words.x
                y: parent.height - height - 2
                width: words.width
                thickness: 2.6
                color: Theme.generalBlack
            }
            Dot {
                visible: label.row.fresh
                x: words.x + words.width + 6
                anchors.verticalCenter: parent.verticalCenter
            }
            HoverHandler {
                id: hover
                enabled: !Theme.phone
                onHoveredChanged: page.pointed = hovered ? label.row.id
                                               : page.pointed === label.row.id ? -1 : page.pointed
            }
            TapHandler {
                onTapped: point => {
                    const screen = page.screen, id = label.row.id, toOpen = !label.row.open
                    const folds = label.row.folds && point.position.x < words.x
                    const shift = (this.point.modifiers & Qt.ShiftModifier) !== 0
                    page.byKeys = false
                    tree.forceActiveFocus()  // may scroll this row away, and then nothing of it has a name any more
                    if (folds) screen.setOpen(id, toOpen, shift)
                    else screen.click(id, shift)
                }
            }
            FocusRing { visible: label.current && tree.activeFocus && page.byKeys; anchors.margins: 0; radius: 3 }
        }
    }
    Rule { standing: true; x: tree.width + 8; height: parent.height }
    ScrollList {
        id: reading

        x: tree.width + 30
        width: parent.width - x
        height: parent.height
        spacing: Theme.phone ? 14 : 12
        cacheBuffer: 400
        model: page.screen.words
        header: Label {
            objectName: "sectionTitle"
            width: reading.width - 14
            bottomPadding: 10
            text: page.screen.title
            font.family: Theme.headingFont
            font.pixelSize: 19
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            Accessible.role: Accessible.Heading
            onTextChanged: Qt.callLater(reading.positionViewAtBeginning)
        }
        delegate: Prose {
            required property var row
            width: Math.min(reading.width - 14, 560)
            text: row.text
            font.pixelSize: Theme.phone ? 16 : 14
            lineHeight: 1.15
        }
    }
}
