import QtQuick
import Quellmar

// Above what lies at each place of the party, below everything that could.
Item {
    id: wardrobe

    required property var screen
    readonly property var words: screen.words
    readonly property int nameAt: Theme.phone ? 200 : 180

    objectName: "wardrobe"

    component Tool: IconButton {
        property var line
        readonly property bool pointed: hovered || visualFocus
        property bool can
        visible: !Theme.phone  // there, what is tapped has its commands
        focusPolicy: line.focusPolicyInside
        ink: can ? Theme.generalBlack : Theme.grayToBlack
        width: 22
        height: line.height
        iconSize: 11
    }

    Heading {
        id: heading
        width: parent.width
        implicitHeight: Theme.phone ? 48 : 34
        icon: "party"
        text: wardrobe.words[0]
        Row {
            height: heading.height - 8
            spacing: 8
            Button {
                objectName: "takeAllOff"
                height: Theme.phone ? 38 : 24
                text: wardrobe.words[1]
                onClicked: wardrobe.screen.worn.takeAllOff()
            }
            HelpMark { screen: wardrobe.screen; section: wardrobe.screen.help }
        }
    }
    LineList {
        id: worn
        y: heading.height + 2
        width: parent.width + 10
        height: Math.min(contentHeight, (Theme.phone ? 6 : 9) * Theme.rowHeight)
        model: wardrobe.screen.worn.rows
        delegate: FocusScope {  // so that what moves takes the focus along
            id: place

            required property var row
            required property int index

            function take(control) { piece.take(control) }

            width: wardrobe.width
            height: piece.height
            GearLine {
                id: piece
                objectName: "worn" + place.index
                width: parent.width
                row: place.row
                nameAt: wardrobe.nameAt
                controls: [up, down, off]
                focusPolicyInside: place.activeFocus ? Qt.StrongFocus : worn.focusPolicy(place.index)
                selected: grip.held || wardrobe.screen.worn.selected === place.row.id
                onClicked: if (Theme.phone) wardrobe.screen.worn.tap(place.row.id)
                onLooked: (part, isLookedAt) => wardrobe.screen.worn.point(place.row.id, isLookedAt && !grip.held)
                Keys.onUpPressed: worn.go(place.index - 1, at)
                Keys.onDownPressed: worn.go(place.index + 1, at)
                tools: [
                    Tool {
                        id: up
                        line: piece
                        objectName: "gearUp" + place.index
                        icon.name: "up"
                        can: place.row.canUp
                        text: `${place.row.name}: ${wardrobe.words[5]}`
                        onClicked: wardrobe.screen.worn.move(place.row.id, -1)
                    },
                    Tool {
                        id: down
                        line: piece
                        objectName: "gearDown" + place.index
                        icon.name: "down"
                        can: place.row.canDown
                        text: `${place.row.name}: ${wardrobe.words[6]}`
                        onClicked: wardrobe.screen.worn.move(place.row.id, +1)
                    },
                    Tool {
                        id: off
                        line: piece
                        objectName: "gearOff" + place.index
                        icon.name: "close"
                        can: place.row.canTakeOff
                        text: `${place.row.name}: ${wardrobe.words[4]}`
                        onClicked: wardrobe.screen.worn.takeOff(place.row.id)
                    }
                ]
                Icon {
                    visible: !place.row.empty
                    x: wardrobe.nameAt - 18
                    size: Theme.phone ? 18 : 14
                    name: "grip"
                    color: Theme.faded
                    anchors.verticalCenter: parent.verticalCenter
                }
                Grip {
                    id: grip
                    objectName: "gearGrip" + place.index
                    visible: !place.row.empty
                    x: wardrobe.nameAt - 24
                    width: Theme.phone ? 38 : 26
                    height: parent.height
                    index: place.index
                    onMoved: step => wardrobe.screen.worn.move(place.row.id, step)
                }
            }
        }
    }

    Heading {
        id: below
        y: worn.y + worn.height + (Theme.phone ? 4 : 10)
        width: parent.width
        implicitHeight: Theme.phone ? 48 : 34
        icon: "weapon"
        text: wardrobe.words[2]
        Row {
            height: below.height - 8
            spacing: 8
            Dropdown {
                objectName: "gearFilter"
                width: Theme.phone ? 190 : 160
                height: Theme.phone ? 38 : 24
                font.pixelSize: Theme.smallSize
                model: wardrobe.screen.pieces.filters
                currentIndex: wardrobe.screen.pieces.filter
                onActivated: index => wardrobe.screen.pieces.chooseFilter(index)
            }
            TextField {
                objectName: "gearSearch"
                width: Theme.phone ? 170 : 150
                height: Theme.phone ? 38 : 24
                font.pixelSize: Theme.smallSize
                placeholderText: wardrobe.words[7]
                onTextChanged: wardrobe.screen.pieces.search(text)
            }
        }
    }
    LineList {
        id: pieces
        y: below.y + below.height + 2
        width: parent.width + 10
        height: parent.height - y
        model: wardrobe.screen.pieces.rows
        delegate: GearLine {
            id: other

            required property int index

            objectName: "gear" + row.id
            width: wardrobe.width
            blocked: !row.canPutOn
            controls: [on, takeOff]
            focusPolicyInside: pieces.focusPolicy(index)
            selected: wardrobe.screen.pieces.selected === row.id
            onClicked: if (Theme.phone) wardrobe.screen.pieces.tap(row.id)
            onLooked: (part, isLookedAt) => wardrobe.screen.pieces.point(row.id, isLookedAt)
            Keys.onUpPressed: pieces.go(index - 1, at)
            Keys.onDownPressed: pieces.go(index + 1, at)
            tools: [
                Tool {
                    id: on
                    line: other
                    objectName: "putOn" + other.row.id
                    icon.name: other.row.canTakeOff ? "check" : "plus"
                    can: other.row.canPutOn
                    text: `${other.row.name}: ${wardrobe.words[3]}`
                    onClicked: wardrobe.screen.pieces.putOn(other.row.id)
                },
                Tool {
                    id: takeOff
                    line: other
                    objectName: "takeOff" + other.row.id
                    icon.name: "close"
                    can: other.row.canTakeOff
                    text: `${other.row.name}: ${wardrobe.words[4]}`
                    onClicked: wardrobe.screen.pieces.takeOff(other.row.id)
                }
            ]
        }
    }
    Label {
        visible: wardrobe.screen.pieces.hint
        x: 4
        y: pieces.y + 8
        width: parent.width - 2 * x
        text: wardrobe.screen.pieces.hint
        wrapMode: Text.Wrap
        elide: Text.ElideNone
        font.family: Theme.voiceFont
        font.pixelSize: Theme.voiceSize
        color: Theme.faded
    }
}
