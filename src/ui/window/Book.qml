import QtQuick
import QtQuick.Window as W
import Quellmar

// The running game: the place's name above, the page with its ribbons, the story's notes at the foot.
Item {
    id: book

    required property var stage

    TapHandler { onTapped: book.stage.unselect() }

    // What is always in sight has a screen of its own; without one the place stays empty.
    component Fixture: Loader {
        required property string name
        Component.onCompleted: {
            const screen = book.stage.fixture(name)
            if (screen) setSource(book.stage.fixturePage(name), { screen: screen })
        }
    }

    Item {
        visible: !Theme.phone
        x: canvas.x + ribbons.x + 4
        width: parent.width - x
        height: parent.height
        clip: true
        Reeds { anchors { right: parent.right; bottom: parent.bottom; rightMargin: -2; bottomMargin: -2 } }
    }

    Item {
        id: canvas
        enabled: !cover.active  // the keyboard too finds only the cover
        width: Theme.phone ? 1050 : 1000
        height: Theme.phone ? parent.height : 636
        anchors.centerIn: parent

        Loader {
            id: picture
            source: book.stage.picture
            visible: item
            x: Theme.phone ? 8 : 6
            y: Theme.phone ? 5 : 6
            width: Theme.phone ? 170 : 192
            height: Theme.phone ? 46 : 54
        }
        Label {
            id: place
            objectName: "place"
            x: picture.visible ? picture.x + picture.width + 14 : picture.x + 6
            y: Theme.phone ? 0 : words.lineCount > 1 ? 2 : 7
            width: (Theme.phone ? activity.x : help.x) - x - 10
            height: Theme.phone ? 32 : 31
            text: book.stage.placeName
            font.family: Theme.placeFont
            font.pixelSize: Theme.placeSize
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 18
            color: Theme.clothInk
            Accessible.role: Accessible.Heading
        }
        Label {
            id: words
            x: place.x + 1
            y: place.y + 31
            width: place.width
            height: Theme.phone ? 20 : 28
            text: book.stage.placeWords
            font.family: Theme.voiceFont
            font.pixelSize: Theme.phone ? 13 : 11
            lineHeight: Theme.phone ? 18 : 13
            lineHeightMode: Text.FixedHeight
            wrapMode: Text.Wrap
            maximumLineCount: Theme.phone ? 1 : 2
            fontSizeMode: Theme.phone ? Text.HorizontalFit : Text.FixedSize
            minimumPixelSize: 11
            verticalAlignment: Text.AlignTop
            color: Theme.clothInk
        }
        IconButton {
            id: help
            objectName: "help"
            x: Theme.phone ? 1003 : 396
            y: Theme.phone ? 8 : 18
            icon.name: "help"
            ink: Theme.clothInk
            text: book.stage.helpName
            onClicked: book.stage.openHelp()
            Dot { visible: book.stage.helpIsNew; x: parent.width / 2 + 5; y: parent.height / 2 - 13 }
        }
        Fixture {
            id: activity
            name: "activity"
            x: Theme.phone ? 500 : 434
            y: Theme.phone ? 6 : 9
            width: Theme.phone ? 488 : 216  // clear of the shortcuts' arrow
            height: Theme.phone ? 44 : 48
        }
        Fixture {
            name: "shortcuts"
            x: Theme.phone ? 1001 : 674
            y: Theme.phone ? 57 : 17
            width: Theme.phone ? 45 : 320
            height: Theme.phone ? paper.height : 32
        }

        Column {
            id: ribbons
            x: Theme.phone ? 931 : 910
            y: Theme.phone ? 60 : 78
            spacing: Theme.phone ? 3 : 4
            Repeater {
                model: book.stage.ribbons
                MainTab {
                    required property var row
                    objectName: "ribbon" + row.id
                    text: row.name
                    icon.name: row.icon
                    current: row.current
                    fresh: row.fresh
                    enabled: !row.locked
                    onClicked: book.stage.open(row.id)
                    onPressAndHold: Theme.phone ? book.stage.point(row.id, true) : book.stage.open(row.id)
                    onPointedChanged: book.stage.point(row.id, pointed)
                }
            }
        }

        Paper {
            id: paper
            x: Theme.phone ? 8 : 6
            y: Theme.phone ? 56 : 66
            width: Theme.phone ? 923 : 904
            height: Theme.phone ? parent.height - y - 6 : 562
            leaves: Theme.phone ? 1 : 2

            Fixture {
                name: "resources"
                visible: Theme.phone || !queues.open
                x: Theme.phone ? 4 : 5
                y: Theme.phone ? 3 : 6
                width: Theme.phone ? 180 : 187
                height: page.y + page.height - y - (queues.item?.foot ?? 0)
            }
            Rule {
                standing: true
                x: Theme.phone ? 184 : 192
                y: Theme.phone ? 8 : 10
                height: (Theme.phone ? parent.height : foot.y) - 2 * y + 2
            }

            Column {
                id: tabs
                x: Theme.phone ? 188 : 200
                y: Theme.phone ? 2 : 5
                spacing: 2
                Repeater {
                    model: [book.stage.tabs, book.stage.innerTabs]
                    PagingArea {
                        id: line
                        required property var modelData
                        visible: modelData.count > 0
                        width: paper.width - tabs.x - 6
                        height: Theme.areaHeight
                        spacing: Theme.phone ? 0 : 2
                        Repeater {
                            model: line.modelData
                            AreaTab {
                                required property var row
                                objectName: "tab" + row.id
                                text: row.name
                                current: row.current
                                fresh: row.fresh
                                locked: row.locked
                                close: line.modelData.count > 9
                                onCurrentChanged: if (current) line.show(this)
                                onActiveFocusChanged: if (activeFocus) line.show(this)
                                onClicked: row.locked ? Qt.callLater(book.stage.point, row.id, true) : book.stage.open(row.id)
                                onPointedChanged: book.stage.point(row.id, pointed)
                            }
                        }
                    }
                }
            }
            Item {
                id: page
                objectName: "page"
                x: Theme.phone ? 194 : 202
                y: tabs.height > 0 ? tabs.y + tabs.height + 7 : 8
                width: paper.width - x - 10
                height: (Theme.phone ? paper.height : foot.y) - y - 6
                Repeater {
                    model: book.stage.pages
                    Loader {
                        required property var row
                        anchors.fill: parent
                        visible: row.current
                        Component.onCompleted: setSource(row.file, { screen: row.screen })
                    }
                }
            }
            LogFoot {
                id: foot
                visible: !Theme.phone
                y: 490
                width: parent.width
                lines: book.stage.lastNotes
                buttonText: book.stage.notesName
                onOpened: book.stage.openNotes()
            }
            Fixture {
                id: queues
                readonly property bool open: item?.open ?? false
                name: "queues"
                width: parent.width
                height: Theme.phone ? parent.height : foot.y
            }
        }
        // The open ribbon is of the page's paper: nothing lies between them.
        Repeater {
            model: book.stage.ribbons
            Rectangle {
                required property var row
                required property int index
                visible: row.current
                antialiasing: false
                x: paper.x + paper.width - 1
                y: ribbons.y + index * (Theme.phone ? 53 : 44) + 1
                width: Theme.phone ? 7 : 9
                height: (Theme.phone ? 50 : 40) - 2
                color: Theme.generalWhite
            }
        }
    }

    // What can be done with the thing that was tapped
    Item {
        objectName: "commands"
        visible: book.stage.commands.count > 0
        x: canvas.x + 194
        y: parent.height - 64
        width: 736
        height: 56

        Box { anchors.fill: parent; radius: 4; color: Theme.night }
        PagingArea {
            x: 8
            y: 7
            width: cancel.x - 16
            height: 42
            spacing: 8
            ink: Theme.nightInk
            Repeater {
                model: book.stage.commands
                Button {
                    required property var row
                    required property int index
                    objectName: "command" + index
                    width: Math.max(96, implicitWidth)
                    text: row.name
                    committing: index === 0
                    blocked: row.blocked
                    blockedInk: Theme.nightFaded
                    autoRepeat: row.repeats
                    onClicked: book.stage.command(row.id)
                }
            }
        }
        Button {
            id: cancel
            anchors { right: parent.right; rightMargin: 8 }
            y: 7
            width: 120
            icon.name: "close"
            text: book.stage.cancelName
            onClicked: book.stage.unselect()
        }
    }

    // The cover lies over everything until the player opens it; then the story may have something to tell.
    Loader {
        id: cover
        active: book.stage.closed || book.stage.monologue
        anchors.fill: parent
        sourceComponent: Cover { stage: book.stage }
    }

    // What the player has laid over it
    Rectangle {
        visible: book.stage.leaf !== null
        anchors.fill: parent
        color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} onClicked: book.stage.closeLeaf() }
        Loader {
            id: leaf

            property Item before  // where the keyboard was, and goes back to

            function show() {
                if (book.stage.leaf) {
                    if (!before) before = W.Window.activeFocusItem
                    setSource(book.stage.leafPage, { screen: book.stage.leaf })
                    item.forceActiveFocus()
                } else {
                    setSource("")
                    if (before) before.forceActiveFocus(Qt.OtherFocusReason)
                    before = null
                }
            }

            anchors.centerIn: parent
            width: Theme.phone ? parent.width - 2 : Math.min(parent.width - 16, 860)
            height: parent.height - (Theme.phone ? 2 : 12)  // nothing of the book's head looks out above it
            Component.onCompleted: show()
            Connections {
                target: book.stage
                function onLeafChanged() { leaf.show() }
            }
            Connections {
                target: leaf.item
                function onClosed() { book.stage.closeLeaf() }
            }
        }
    }
}
