import QtQuick
import Quellmar

// The bestiary: all names at the left, one page at the right.
Item {
    id: bestiary

    required property var screen

    objectName: "bestiary"

    RowView {
        id: list
        objectName: "creatures"
        width: Theme.phone ? 262 : 222
        height: parent.height - (tools.visible ? 44 : 0)
        model: bestiary.screen.rows
        delegate: ListRow {
            required property var row
            required property int index
            objectName: "creature" + row.id
            width: list.width - 10
            text: row.name
            striped: index % 2 === 0
            blocked: row.blocked
            selected: bestiary.screen.page === row.id
            focusPolicy: list.focusPolicy(index)
            onClicked: bestiary.screen.turnTo(row.id)
        }
    }
    Rule { standing: true; x: list.width + 6; height: parent.height }

    Item {
        visible: bestiary.screen.count > 0
        x: list.width + 20
        width: parent.width - x
        height: parent.height

        Figure {
            id: number
            width: Theme.phone ? 60 : 52
            height: 34
            text: "No." + bestiary.screen.page
            color: Theme.faded
        }
        Headline {
            objectName: "creatureName"
            x: number.width + 10
            width: before.x - x - 8
            height: 32
            text: bestiary.screen.name
            font.pixelSize: 21
            Accessible.role: Accessible.Heading
        }
        IconButton {
            id: before
            objectName: "pageBefore"
            x: after.x - width
            icon.name: "left"
            enabled: bestiary.screen.page > 1
            onClicked: bestiary.screen.turnTo(bestiary.screen.page - 1)
        }
        IconButton {
            id: after
            objectName: "pageAfter"
            x: help.x - width
            icon.name: "right"
            enabled: bestiary.screen.page < bestiary.screen.count
            onClicked: bestiary.screen.turnTo(bestiary.screen.page + 1)
        }
        Item {
            id: help
            x: parent.width - width
            width: mark.width
            height: before.height
            HelpMark { id: mark; screen: bestiary.screen; section: "bestiary" }
        }
        ScrollArea {
            id: words
            y: Theme.phone ? 44 : 38
            width: parent.width
            height: (tools.visible ? tools.y - 6 : parent.height) - y
            Column {
                width: words.width - 12
                spacing: 8

                // A picture of the habitat, or the player's own picture of the creature.
                Voyage {
                    visible: bestiary.screen.place && !art.visible
                    width: parent.width
                    height: width * 62 / 560
                    place: bestiary.screen.place
                    floors: 0
                }
                Image {
                    id: art
                    objectName: "creaturePicture"
                    visible: status === Image.Ready
                    source: bestiary.screen.picture
                    cache: false
                    width: Math.min(350, implicitWidth)
                    height: width * implicitHeight / Math.max(1, implicitWidth)
                    anchors.horizontalCenter: parent.horizontalCenter
                }
                Column {
                    width: parent.width
                    Repeater {
                        model: bestiary.screen.numbers
                        Label { width: parent.width; height: Theme.phone ? 24 : 20; text: modelData }
                    }
                }
                Rule { width: parent.width }
                Prose { width: parent.width; text: bestiary.screen.drops; font.family: Theme.textFont }
                Rule { width: parent.width }
                Prose { width: parent.width; text: bestiary.screen.description }
            }
        }
        Row {
            id: tools
            visible: bestiary.screen.takesPictures
            y: parent.height - height
            spacing: 8
            Button {
                objectName: "putPicturesIn"
                text: Say.name("PopupKind.import_bestiary")
                screen: bestiary.screen
                part: bestiary.screen.ids.PutIn
            }
            Button {
                objectName: "takePicturesOut"
                text: Say.name("PopupKind.export_bestiary")
                screen: bestiary.screen
                part: bestiary.screen.ids.TakeOut
            }
            Button {
                objectName: "takePicturesDown"
                text: Say.name("PopupKind.delete_bestiary")
                screen: bestiary.screen
                part: bestiary.screen.ids.TakeDown
            }
        }
    }
    Loader {
        active: tools.visible
        y: parent.height - (Theme.phone ? 41 : 26)
        sourceComponent: OptionList { width: list.width - 10; screen: bestiary.screen.options }
    }
    Connections {
        target: bestiary.screen
        function onFilesWanted() { fileDialogs.selectPictures(files => bestiary.screen.putIn(files)) }
        function onFolderWanted() { fileDialogs.selectFolder(folders => bestiary.screen.takeOut(folders[0])) }
    }
}
