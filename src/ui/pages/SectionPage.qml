import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: screen.name

    Keys.onPressed: event => {
        event.accepted = true
        switch (event.key) {
        case Qt.Key_PageUp: return reading.scroll(-reading.height * 0.9)
        case Qt.Key_PageDown: return reading.scroll(reading.height * 0.9)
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
        keyNavigationEnabled: false
        highlightMoveDuration: 0
        model: page.screen.labels
        currentIndex: page.screen.line
        Accessible.role: Accessible.Tree
        Accessible.name: page.screen.title || page.screen.name

        // The keys open what they go to, so the focus stays on the open line.
        function follow() { currentItem.forceActiveFocus(Qt.TabFocusReason) }
        Keys.onUpPressed: { page.screen.step(-1); Qt.callLater(follow) }
        Keys.onDownPressed: { page.screen.step(1); Qt.callLater(follow) }
        Keys.onLeftPressed: { page.screen.goOut(); Qt.callLater(follow) }
        Keys.onRightPressed: { page.screen.goIn(); Qt.callLater(follow) }

        delegate: Pressable {
            id: label

            required property var row
            required property int index
            readonly property bool current: ListView.isCurrentItem
            readonly property real mark: 4 + row.depth * 14  // where the arrow is

            width: tree.width - 10
            height: Theme.phone ? 40 : 26
            text: row.name
            screen: page.screen
            rowId: row.id
            part: row.folds && pressX < words.x ? screen.ids.Arrow : 0
            focusPolicy: current || activeFocus ? Qt.StrongFocus : Qt.ClickFocus
            Keys.onReturnPressed: act()
            Keys.onSpacePressed: reading.scroll(reading.height * 0.9)
            Accessible.role: Accessible.TreeItem
            Accessible.name: text
            Accessible.selected: current

            Ground {
                visible: label.current || label.hovered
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
            FocusRing { visible: label.visualFocus; anchors.margins: 0; radius: 3 }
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
