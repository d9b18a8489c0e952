import QtQuick
import Quellmar

Item {
    id: title

    required property var stage
    // The small layout's canvas is lower; the list then needs less air.
    readonly property real edge: (width - (Theme.phone ? 1050 : 1000)) / 2

    Landscape { id: river; visible: !ending.item }
    Loader { id: ending; objectName: "titleEnding"; anchors.fill: river; source: title.stage.ending }
    Wordmark {
        x: title.edge + 52
        y: Theme.phone ? 4 : 22
        scale: Theme.phone ? 0.86 : 1
        transformOrigin: Item.TopLeft
    }

    Paper {
        x: title.edge + 56
        y: Theme.phone ? 168 : 222
        width: Theme.phone ? 340 : 300
        height: lives.height + 16

        Column {
            id: lives
            x: 12
            y: 8
            width: parent.width - 24

            Repeater {
                model: title.stage.lives
                Pressable {
                    id: life

                    required property var row
                    required property int index
                    readonly property bool first: index === 0
                    readonly property color ink: row.blocked ? Theme.faded : Theme.generalBlack

                    objectName: "life" + row.id
                    width: lives.width
                    height: Theme.phone ? first ? 52 : 44 : first ? 46 : row.words ? 40 : 30
                    text: row.name
                    onClicked: if (!row.blocked) title.stage.choose(row.id)
                    onPointedChanged: title.stage.point(row.id, pointed)

                    Rectangle {
                        visible: life.hovered || life.down
                        anchors.fill: parent
                        antialiasing: false
                        color: life.down ? Theme.grayToBlack : Theme.stripe
                    }
                    Icon {
                        x: 4
                        size: life.first ? 20 : 16
                        name: life.row.icon
                        color: life.ink
                        anchors.verticalCenter: parent.verticalCenter
                    }
                    Column {
                        x: 32
                        width: parent.width - x - 4
                        anchors.verticalCenter: parent.verticalCenter
                        Label {
                            width: parent.width
                            text: life.text
                            font.pixelSize: life.first ? Theme.textSize + 2 : Theme.textSize
                            font.bold: life.first
                            color: life.ink
                        }
                        Label {
                            visible: text
                            width: parent.width
                            text: life.row.words
                            font.pixelSize: Theme.noteSize
                            color: Theme.faded
                        }
                    }
                    Rule { visible: life.index < title.stage.lives.count - 1; y: parent.height - height; width: parent.width }
                    FocusRing { visible: life.visualFocus; anchors.margins: 1; radius: 3 }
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
            model: title.stage.languages
            currentIndex: title.stage.language
            onActivated: index => {
                title.stage.chooseLanguage(index)
                currentIndex = Qt.binding(() => title.stage.language)
            }
        }
        Button {
            objectName: "theme"
            width: height
            icon.name: Theme.dark ? "light" : "dark"
            onClicked: title.stage.switchTheme()
        }
    }
    // A first start is in the small layout on every machine, so the way out of it is in bold there.
    Button {
        objectName: "layout"
        anchors { right: parent.right; rightMargin: 24 }
        y: Theme.phone ? 64 : 58
        font.bold: Theme.phone
        text: title.stage.layoutName
        onClicked: title.stage.switchLayout()
    }
    Row {
        anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: 40 }
        spacing: 8
        Button {
            objectName: "verifyEmail"
            visible: text
            text: title.stage.accountWords.verify ?? ""
            onClicked: title.stage.verifyEmail()
        }
        Button {
            objectName: "resetPassword"
            visible: text
            text: title.stage.accountWords.reset ?? ""
            onClicked: title.stage.resetPassword()
        }
    }
    Label {
        anchors { right: parent.right; rightMargin: 26; bottom: parent.bottom; bottomMargin: 14 }
        text: title.stage.version
        font.pixelSize: 12
        color: Theme.dark ? Theme.clothInk : Theme.night
    }

    // The way into the life that was chosen
    Rectangle {
        objectName: "loading"
        visible: title.stage.loading
        anchors.fill: parent
        color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
        MouseArea { anchors.fill: parent; hoverEnabled: true }
        Item {
            x: title.edge + (Theme.phone ? 440 : 360)  // on the water, clear of the list
            y: parent.height - 110
            width: 420
            height: 40
            Gauge {
                y: 30
                width: parent.width
                height: 5
                value: title.stage.progress
                color: Theme.stream
                track: Theme.generalWhite
            }
            Icon {
                x: (parent.width - width) * title.stage.progress
                size: 28
                name: "boat"
                color: Theme.clothInk
                solid: Theme.ember
            }
        }
    }

    // Made when it is asked for: the file window costs more to load than the title.
    Loader { id: chooser }
    Connections {
        target: title.stage
        function onFileWanted() {
            if (!chooser.item) chooser.setSource("LifeChooser.qml", { stage: title.stage, parentWindow: title.Window.window })
            chooser.item.ask()
        }
    }
}
