import QtQuick
import Quellmar

// Above the converter, below a row for each piece: what it is filled with and forged, and how it gets better.
Item {
    id: page

    required property var screen
    readonly property var words: screen.words
    readonly property int switchCell: !screen.places ? 0 : Theme.phone ? 50 : 42
    readonly property int buttonCell: Theme.phone ? 112 : 94
    readonly property real buttonsAt: width - switchCell - 2 * buttonCell
    readonly property real gaugeAt: buttonsAt - (Theme.phone ? 104 : 144)

    objectName: "forge"

    Heading {
        id: converter
        width: parent.width
        icon: "shop"
        text: page.words[0]
        HelpMark { screen: page.screen; section: "crystal_convertor" }
    }
    Item {
        id: gold
        y: converter.height + 4
        width: parent.width
        height: Theme.phone ? 46 : 34
        Row {
            height: parent.height
            spacing: 10
            Label {
                objectName: "goldInside"
                height: parent.height
                leftPadding: 4
                text: `${page.words[1]}: ${page.screen.gold}`
                HoverHandler {
                    enabled: !Theme.phone
                    onHoveredChanged: page.screen.point(-1, hovered)
                }
            }
            Button {
                objectName: "putIn"
                anchors.verticalCenter: parent.verticalCenter
                text: page.words[2]
                onClicked: page.screen.putIn()
                onHoveredChanged: page.screen.point(-1, hovered || visualFocus)
                onVisualFocusChanged: page.screen.point(-1, hovered || visualFocus)
            }
            Label {
                visible: toKeep.visible
                height: parent.height
                leftPadding: 6
                text: page.words[3]
                color: Theme.faded
            }
            NumberField {
                id: toKeep
                objectName: "toKeep"
                visible: page.screen.toKeep
                width: Theme.phone ? 100 : 90
                height: Theme.phone ? 38 : 24
                anchors.verticalCenter: parent.verticalCenter
                value: page.screen.toKeep
                Accessible.name: page.words[3]
                onEntered: text => page.screen.keep(text)
                onHoveredChanged: page.screen.point(-4, hovered)
            }
        }
        OptionList {
            width: Theme.phone ? 200 : 180
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            screen: page.screen.options
        }
    }

    Heading {
        id: heading
        y: gold.y + gold.height + 6
        width: parent.width
        implicitHeight: page.screen.several ? Theme.buttonHeight + 10 : Theme.headingHeight
        icon: "weapon"
        text: page.words[4]
        Row {
            height: page.screen.several ? Theme.buttonHeight : 22
            spacing: 14
            AmountSetter {
                objectName: "levelsAtOnce"
                visible: page.screen.several
                screen: page.screen.amount
                name: page.words[9]
                HoverHandler {
                    enabled: !Theme.phone
                    onHoveredChanged: page.screen.point(-3, hovered)
                }
            }
            Label {
                visible: text
                height: parent.height
                text: page.screen.places
                font.pixelSize: Theme.noteSize
                color: Theme.faded
                HoverHandler {
                    enabled: !Theme.phone
                    onHoveredChanged: page.screen.point(-2, hovered)
                }
            }
            HelpMark { objectName: "helpMark"; screen: page.screen; section: "equipment" }
        }
    }

    component Step: Button {
        id: step
        property var line
        required property int part
        readonly property bool pointed: hovered || visualFocus
        readonly property int thing: line.row.id * page.screen.parts + part
        objectName: `forge${part}-${line.row.id}`
        x: page.buttonsAt + (part - 1) * page.buttonCell + 4
        width: page.buttonCell - 4
        height: Theme.phone ? 40 : 22
        anchors.verticalCenter: parent.verticalCenter
        focusPolicy: line.focusPolicyInside
        Accessible.name: `${line.text}: ${text}`
        onClicked: page.screen.tap(thing)
    }
    LineList {
        id: view
        y: heading.y + heading.height + 2
        width: parent.width + 10
        height: parent.height - y
        model: page.screen.rows
        delegate: LineRow {
            id: line

            required property var row
            required property int index

            objectName: "piece" + row.id
            width: page.width
            implicitHeight: Theme.phone ? 50 : 26
            text: row.name
            striped: row.striped
            fresh: row.fresh
            blocked: !row.made
            room: width - page.gaugeAt + (Theme.phone ? 8 : signs.width + 14)
            label.height: Theme.phone && row.made ? 28 : height
            controls: [first, second, practice]
            focusPolicyInside: view.focusPolicy(index)
            selected: page.screen.selected >= 0 &&
                      Math.floor(page.screen.selected / page.screen.parts) === row.id
            onClicked: if (Theme.phone) page.screen.tap(row.id * page.screen.parts)
            onRightClicked: page.screen.pin(row.id * page.screen.parts)
            onPressAndHold: if (Theme.phone) page.screen.pin(row.id * page.screen.parts)
            onLooked: (part, isLookedAt) => page.screen.point(row.id * page.screen.parts + part, isLookedAt)
            Keys.onUpPressed: view.go(index - 1, at)
            Keys.onDownPressed: view.go(index + 1, at)

            Icon {
                visible: line.row.pinned && !line.row.fresh
                x: 4
                size: 12
                name: "pin"
                color: Theme.faded
                y: (line.label.height - height) / 2
            }
            Signs {
                id: signs
                x: Theme.phone ? line.label.x : page.gaugeAt - width - 10
                y: Theme.phone ? 29 : (parent.height - height) / 2
                names: line.row.signs
            }
            Label {
                visible: line.row.made
                x: page.gaugeAt
                y: Theme.phone ? 4 : 0
                width: page.buttonsAt - x - 6
                height: Theme.phone ? 20 : parent.height - 6
                text: line.row.level
                font.pixelSize: Theme.smallSize
            }
            Label {
                visible: line.row.made
                x: page.gaugeAt
                y: Theme.phone ? 22 : 0
                width: page.buttonsAt - x - 6
                height: Theme.phone ? 18 : parent.height - 6
                horizontalAlignment: Theme.phone ? Text.AlignLeft : Text.AlignRight
                text: line.row.experience
                font.family: Theme.numberFont
                font.pixelSize: Theme.noteSize
                color: Theme.faded
            }
            Gauge {
                visible: line.row.made
                x: page.gaugeAt
                y: parent.height - height - 4
                width: page.buttonsAt - x - 6
                height: 3
                value: line.row.progress
                color: Theme.stream
                track: Theme.grayToBlack
            }
            Step {
                id: first
                line: line
                part: 1
                text: line.row.made ? page.words[6] : page.words[2]
                blocked: !line.row.canFirst
            }
            Step {
                id: second
                line: line
                part: 2
                visible: line.row.hasSecond
                text: line.row.made ? page.words[7] : page.words[5]
                blocked: !line.row.canSecond
                committing: !line.row.made
            }
            Toggle {
                id: practice
                readonly property bool pointed: hovered || visualFocus
                objectName: "practice" + line.row.id
                visible: page.screen.places
                x: page.width - width - 2
                focusPolicy: line.focusPolicyInside
                checkable: false
                checked: line.row.practises
                blocked: !line.row.canSwitch
                anchors.verticalCenter: parent.verticalCenter
                Accessible.name: `${line.text}: ${page.words[8]}`
                Accessible.checked: checked
                onClicked: page.screen.tap(line.row.id * page.screen.parts + 3)
            }
        }
    }
    Label {
        visible: page.screen.hint
        x: 4
        y: view.y + 8
        width: parent.width - 2 * x
        text: page.screen.hint
        wrapMode: Text.Wrap
        elide: Text.ElideNone
        font.family: Theme.voiceFont
        font.pixelSize: Theme.voiceSize
        color: Theme.faded
    }
}
