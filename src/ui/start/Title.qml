import QtQuick
import Quellmar

Item {
    id: title

    required property var view
    // The left margin of the content, so that it is centred.
    readonly property real edge: (width - (Theme.phone ? 1050 : 1000)) / 2

    Landscape { id: river; visible: !ending.item }
    Loader { id: ending; objectName: "titleEnding"; anchors.fill: river; source: title.view.ending }
    Wordmark {
        x: title.edge + 52
        y: Theme.phone ? 4 : 22
        scale: Theme.phone ? 0.86 : 1
        transformOrigin: Item.TopLeft
    }

    Paper {
        x: title.edge + 56
        y: Theme.phone ? 168 : 222
        width: Theme.phone ? 356 : 300
        height: entries.height + 16

        Column {
            id: entries
            x: 12
            y: 8
            width: parent.width - 24

            Repeater {
                model: title.view.menu.rows
                Pressable {
                    id: entry

                    required property var row
                    required property int index
                    readonly property bool first: index === 0
                    readonly property color ink: row.blocked ? Theme.faded : Theme.generalBlack

                    objectName: "start" + row.id
                    width: entries.width
                    height: Theme.phone ? first ? 52 : 44 : first ? 46 : row.words ? 40 : 30
                    text: row.name
                    screen: title.view.menu
                    rowId: row.id

                    Ground {
                        visible: entry.hovered || entry.down
                        color: entry.down ? Theme.grayToBlack : Theme.stripe
                    }
                    Icon {
                        x: 4
                        size: entry.first ? 20 : 16
                        name: entry.row.icon
                        color: entry.ink
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Column {
                        x: 32
                        width: parent.width - x - 4
                        anchors.verticalCenter: parent.verticalCenter
                        Label {
                            width: parent.width
                            text: entry.text
                            font.pixelSize: entry.first ? Theme.textSize + 2 : Theme.textSize
                            font.bold: entry.first
                            color: entry.ink
                        }
                        Label {
                            visible: text
                            width: parent.width
                            text: entry.row.words
                            font.pixelSize: Theme.noteSize
                            fontSizeMode: Text.HorizontalFit
                            minimumPixelSize: 10
                            color: Theme.faded
                        }
                    }
                    Rule {
                        visible: entry.index < title.view.menu.rows.count - 1
                        y: parent.height - height
                        width: parent.width
                    }
                    FocusRing { visible: entry.visualFocus; anchors.margins: 1; radius: 3 }
                }
            }
        }
    }

    Row {
        anchors { right: parent.right; rightMargin: 24 }
        y: Theme.phone ? 12 : 22
        spacing: 8
        Dropdown {
            objectName: "language"
            width: 112
            model: title.view.languages
            currentIndex: title.view.language
            onActivated: index => {
                title.view.chooseLanguage(index)
                currentIndex = Qt.binding(() => title.view.language)
            }
        }
        Button {
            objectName: "theme"
            width: height
            icon.name: Theme.dark ? "light" : "dark"
            Accessible.name: Say.name("OptionKind.darkmode")
            onClicked: title.view.switchTheme()
        }
    }
    // A first start is in the small layout on every machine, so the way out of it is in bold there.
    Button {
        objectName: "layout"
        anchors { right: parent.right; rightMargin: 24 }
        y: Theme.phone ? 64 : 58
        font.bold: Theme.phone
        text: Theme.phone ? Say.word("offerLargeLayout") : Say.word("offerSmallLayout")
        onClicked: title.view.switchLayout()
    }
    Row {
        anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: 40 }
        spacing: 8
        Button {
            objectName: "verifyEmail"
            visible: title.view.hasAccounts
            text: Say.word("sendVerification")
            onClicked: title.view.verifyEmail()
        }
        Button {
            objectName: "resetPassword"
            visible: title.view.hasAccounts
            text: Say.word("resetPassword")
            onClicked: title.view.resetPassword()
        }
    }
    Label {
        anchors { right: parent.right; rightMargin: 26; bottom: parent.bottom; bottomMargin: 14 }
        text: title.view.version
        font.pixelSize: 12
        color: Theme.dark ? Theme.clothInk : Theme.night
    }

    // While a game is loaded: a boat as the progress bar
    Rectangle {
        objectName: "loading"
        visible: title.view.loading
        anchors.fill: parent
        color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
        Shield {}
        Item {
            x: title.edge + (Theme.phone ? 440 : 360)  // on the water, clear of the list
            y: parent.height - 110
            width: 420
            height: 40
            Gauge {
                y: 30
                width: parent.width
                height: 5
                value: title.view.progress
                track: Theme.generalWhite
            }
            Icon {
                x: (parent.width - width) * title.view.progress
                size: 28
                name: "boat"
                color: Theme.clothInk
                solid: Theme.stream
            }
        }
    }

    Connections {
        target: title.view.menu
        function onFileWanted() { fileDialogs.load(files => title.view.openFile(files[0])) }
    }
}
