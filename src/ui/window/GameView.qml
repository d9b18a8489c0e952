import QtQuick
import Quellmar

// The running game: the page's title, the page with the main tabs beside it, and the end of the log below.
Item {
    id: game

    required property var view
    readonly property Item cover: intro.item ?? overlayPage.item  // over the page, if any

    // One of the screens that are always in sight
    component FixedScreen: Loader {
        required property string name
        Component.onCompleted: {
            const screen = game.view.fixedScreen(name)
            if (screen) setSource(game.view.fixedScreenFile(name), { screen: screen })
        }
    }

    Item {
        visible: !Theme.phone
        x: canvas.x + mainTabs.x + 4
        width: parent.width - x
        height: parent.height
        clip: true
        Reeds { anchors { right: parent.right; bottom: parent.bottom; rightMargin: -2; bottomMargin: -2 } }
    }

    Item {
        id: canvas
        enabled: !intro.active  // keeps the keyboard out too
        width: Theme.phone ? 1050 : 1000
        height: Theme.phone ? parent.height : 636
        anchors.centerIn: parent

        Loader {
            id: picture
            source: game.view.picture
            visible: item
            x: Theme.phone ? 8 : 6
            y: Theme.phone ? 5 : 6
            width: Theme.phone ? 170 : 192
            height: Theme.phone ? 46 : 54
        }
        Headline {
            id: place
            objectName: "pageTitle"
            x: picture.visible ? picture.x + picture.width + 14 : picture.x + 6
            y: Theme.phone ? 0 : words.lineCount > 1 ? 2 : 7
            width: (Theme.phone ? activity.x : help.x) - x - 10
            height: Theme.phone ? 32 : 31
            text: game.view.pageTitle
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
            height: Theme.phone ? 25 : 28
            text: game.view.pageDescription
            font.family: Theme.voiceFont
            font.pixelSize: Theme.phone ? 13 : 11
            lineHeight: Theme.phone ? 12 : 13
            lineHeightMode: Text.FixedHeight
            wrapMode: Text.Wrap
            maximumLineCount: 2
            fontSizeMode: Theme.phone ? Text.Fit : Text.FixedSize
            minimumPixelSize: 10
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
            text: Say.name("OtherKind.Help_section")
            screen: game.view.tabs
            part: screen.ids.Help
            Dot { visible: game.view.helpIsNew; x: parent.width / 2 + 5; y: parent.height / 2 - 13 }
        }
        FixedScreen {
            id: activity
            name: "activity"
            x: Theme.phone ? 500 : 434
            y: Theme.phone ? 6 : 9
            width: Theme.phone ? 488 : 216  // clear of the shortcuts' arrow
            height: Theme.phone ? 44 : 48
        }
        FixedScreen {
            name: "shortcuts"
            x: Theme.phone ? 1001 : 674
            y: Theme.phone ? 57 : 17
            width: Theme.phone ? 45 : 320
            height: Theme.phone ? paper.height : 32
        }

        Column {
            id: mainTabs
            x: Theme.phone ? 931 : 910
            y: Theme.phone ? 60 : 78
            spacing: Theme.phone ? 3 : 4
            Repeater {
                model: game.view.tabs.top
                MainTab {
                    required row
                    objectName: "mainTab" + row.id
                    icon.name: row.icon
                    enabled: !locked
                    screen: game.view.tabs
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

            FixedScreen {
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
                    model: [game.view.tabs.middle, game.view.tabs.inner]
                    Flow {  // in two rows if there are many
                        id: line
                        required property var modelData
                        visible: modelData.count > 0
                        width: paper.width - tabs.x - 6
                        spacing: Theme.phone ? 0 : 2
                        Repeater {
                            model: line.modelData
                            AreaTab {
                                required row
                                objectName: "tab" + row.id
                                among: line.modelData.count
                                screen: game.view.tabs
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
                    model: game.view.pages
                    Loader {
                        required property var row
                        anchors.fill: parent
                        visible: row.current
                        Component.onCompleted: setSource(row.file, { screen: row.screen })
                    }
                }
            }
            FixedScreen {
                id: foot
                name: "log"
                visible: !Theme.phone
                y: 490
                width: parent.width
            }
            FixedScreen {
                id: queues
                readonly property bool open: item?.open ?? false
                name: "queues"
                width: parent.width
                height: Theme.phone ? parent.height : foot.y
            }
        }
        // Hides the page's border where the current main tab joins it.
        Repeater {
            model: game.view.tabs.top
            Rectangle {
                required property var row
                required property int index
                visible: row.current
                antialiasing: false
                x: paper.x + paper.width - 1
                y: mainTabs.y + index * (Theme.phone ? 53 : 44) + 1
                width: Theme.phone ? 7 : 9
                height: (Theme.phone ? 50 : 40) - 2
                color: Theme.generalWhite
            }
        }
    }

    // Phone layout: the commands for the selected row
    Item {
        id: strip
        objectName: "commands"
        visible: game.view.commands.count > 0
        readonly property real usual: parent.height - 64
        property real lift: 0
        // A list moves the selected row out of the way. Otherwise the strip lies above what is selected. Returns whether
        // the strip opens over it.
        function makeWay() {
            const thing = Pointed.tapped
            for (let item = thing; item; item = item.parent) if (item === strip) return
            const place = thing?.mapToItem(game, 0, 0, thing.width, thing.height)
            const covers = place && place.bottom > usual && place.right > x && place.left < x + width
            let isInList = false
            for (let list = thing?.parent; list; list = list.parent) {
                if (!list.keepClear) continue
                list.keepClear(thing, list.mapFromItem(game, 0, usual).y)
                isInList = true
            }
            lift = covers && !isInList ? usual - (place.top - height - 4) : 0
            return covers && isInList
        }
        onYChanged: Pointed.commandsTop = y
        onVisibleChanged: {
            Pointed.hasCommands = visible
            if (visible && makeWay()) Pointed.appeared()
        }
        Connections { target: Pointed; function onTappedChanged() { if (strip.visible) strip.makeWay() } }
        x: canvas.x + 194
        y: usual - lift
        width: 736
        height: 56

        Shield { onClicked: game.view.stay() }
        Box { anchors.fill: parent; radius: 4; color: Theme.night }
        PagingArea {
            x: 8
            y: 7
            width: cancel.x - 16
            height: 42
            spacing: 8
            ink: Theme.nightInk
            onOffsetChanged: game.view.stay()
            Repeater {
                model: game.view.commands
                Button {
                    required property var row
                    required property int index
                    readonly property string about: game.view.tip.title
                    objectName: "command" + index
                    width: Math.max(96, implicitWidth)
                    text: row.name
                    committing: index === 0
                    blocked: row.blocked
                    blockedInk: Theme.nightFaded
                    autoRepeat: row.repeats
                    rowId: row.id
                    onClicked: game.view.command(row.id)
                }
            }
        }
        Button {
            id: cancel
            anchors { right: parent.right; rightMargin: 8 }
            y: 7
            width: 120
            icon.name: "close"
            text: Say.name("OtherKind.Cancel")
            onClicked: game.view.unselect()
        }
    }

    // The cover page and the monologues
    Loader {
        id: intro
        readonly property var screen: game.view.fixedScreen("intro")
        active: screen.open
        onActiveChanged: {
            if (active) return
            focus = false       // the Tab key begins at the page again
            Pointed.appeared()  // the game
        }
        anchors.fill: parent
        sourceComponent: StoryIntro { screen: intro.screen; view: game.view }
    }

    // The overlay page, when one is open
    Rectangle {
        visible: game.view.overlayPage !== null
        anchors.fill: parent
        color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
        Shield { onClicked: game.view.closeOverlayPage() }
        Loader {
            id: overlayPage

            function show() {
                if (game.view.overlayPage) setSource(game.view.overlayPageFile, { screen: game.view.overlayPage })
                else setSource("")
            }

            anchors.centerIn: parent
            width: Theme.phone ? parent.width - 2 : Math.min(parent.width - 16, 860)
            height: parent.height - (Theme.phone ? 2 : 12)  // covers the page's title too
            Component.onCompleted: show()
            Connections {
                target: game.view
                function onOverlayPageChanged() { overlayPage.show() }
            }
            Connections {
                target: overlayPage.item
                function onClosed() { game.view.closeOverlayPage() }
            }
        }
    }
}
