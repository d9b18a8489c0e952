import QtQuick
import Quellmar

// A row for each friend: what he can be summoned and trained for, each under its caption.
Item {
    id: page

    required property var screen
    readonly property var words: screen.words
    readonly property bool automatic: screen.places.some(text => text)
    readonly property int cell: Theme.phone ? 92 : 80
    readonly property int luckCell: Theme.phone ? 0 : 62  // on the phone it stands under the name
    readonly property int switchCell: Theme.phone ? 50 : 42
    readonly property real firstCell: width - 4 * cell - (automatic ? 2 * switchCell + 8 : 0)

    objectName: "friends"

    Row {
        id: amounts
        x: 4
        height: Theme.buttonHeight
        spacing: Theme.phone ? 14 : 18
        AmountSetter { objectName: "summonAmount"; screen: page.screen.summonAmount; name: page.words[0] }
        AmountSetter { objectName: "levelAmount"; screen: page.screen.levelAmount; name: page.words[7] }
    }
    Column {
        anchors.right: parent.right
        Repeater {
            model: page.screen.places
            Label {
                id: place
                required property int index
                required property string modelData
                visible: text
                anchors.right: parent.right
                height: amounts.height / 2
                text: modelData
                font.pixelSize: Theme.noteSize
                color: Theme.faded
                HoverHandler {
                    enabled: !Theme.phone
                    onHoveredChanged: page.screen.point(-5 - place.index, hovered)
                }
            }
        }
    }
    Heading {
        id: heading
        y: amounts.height + 4
        width: parent.width
        icon: "party"
        text: page.words[6]
        Item {
            width: heading.width - page.firstCell + page.luckCell + 26
            height: parent.height
            HelpMark { screen: page.screen; section: "levelup_party" }
            component Over: Caption {
                horizontalAlignment: Text.AlignRight
                rightPadding: Theme.phone ? 24 : 20
            }
            Row {
                x: 26
                height: parent.height
                Over { visible: !Theme.phone; width: page.luckCell; rightPadding: 0; text: page.words[4] }
                Repeater {
                    model: 4
                    Over { required property int index; width: page.cell; text: page.words[index] }
                }
                Over {
                    visible: page.automatic
                    width: 2 * page.switchCell + 8
                    horizontalAlignment: Text.AlignHCenter
                    rightPadding: 0
                    text: page.words[5]
                }
            }
        }
    }

    component Step: Pressable {
        id: step
        property var line
        required property int part
        readonly property bool ready: line.row.ready[part - 1]
        readonly property int thing: line.thing + part
        objectName: `step${part}-${line.row.id}`
        visible: line.row.levels[part - 1]
        x: page.firstCell + (part - 1) * page.cell
        width: page.cell
        height: line.height
        focusPolicy: line.focusPolicyInside
        text: line.row.levels[part - 1]
        Accessible.name: `${line.text}: ${page.words[part - 1]} ${text}`
        onClicked: page.screen.tap(thing)
        Box {
            readonly property real gap: Theme.phone ? 4 : 1
            anchors { fill: parent; leftMargin: 6; topMargin: gap; bottomMargin: gap }
            radius: 3
            line: page.screen.selected === step.thing ? 2.4 : step.visualFocus ? 1.6 : 1
            border: page.screen.selected === step.thing ? Theme.ember : step.visualFocus ? Theme.stream
                  : !step.ready ? "transparent" : step.hovered ? Theme.generalBlack : Theme.grayToBlack
            color: !step.ready ? "transparent" : step.down ? Theme.grayToBlack : Theme.generalWhite
        }
        Label {
            width: parent.width - (Theme.phone ? 24 : 20)
            height: parent.height
            horizontalAlignment: Text.AlignRight
            text: step.text
            font.family: Theme.numberFont
            font.pixelSize: Theme.smallSize
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 9
            color: step.ready ? Theme.generalBlack : Theme.faded
        }
        Icon {
            x: parent.width - width - 5
            size: Theme.phone ? 13 : 10
            line: 2.2
            name: "plus"
            color: step.ready ? Theme.generalBlack : Theme.grayToBlack
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    component Switch: Toggle {
        property var line
        required property int part
        readonly property int thing: line.thing + part
        objectName: `switch${part}-${line.row.id}`
        visible: page.screen.places[part - 5] && line.row.levels[part === 5 ? 0 : 3]
        x: page.width - (7 - part) * page.switchCell
        focusPolicy: line.focusPolicyInside
        checkable: false
        checked: line.row.automatic[part - 5]
        blocked: !line.row.canSwitch[part - 5]
        anchors.verticalCenter: parent.verticalCenter
        Accessible.name: `${line.text}: ${page.words[part + 3]}`
        Accessible.checked: checked
        onClicked: page.screen.tap(thing)
    }
    LineList {
        id: view
        y: heading.y + heading.height + 2
        height: parent.height - y - result.height
        screen: page.screen
        delegate: LineRow {
            id: line

            objectName: "raise" + row.id
            implicitHeight: Theme.phone ? 50 : 26
            fresh: row.fresh
            room: width - page.firstCell + page.luckCell
            label.height: Theme.phone ? 28 : height
            controls: [summon, body, mind, special, autoSummon, autoLevelUp]
            PinMark { visible: line.row.pinned && !line.row.fresh; y: (line.label.height - height) / 2 }
            Row {
                x: Theme.phone ? line.label.x : line.label.x + line.label.implicitWidth + 8
                y: Theme.phone ? 26 : 0
                height: Theme.phone ? 20 : parent.height
                spacing: 6
                Label { visible: text; height: parent.height; text: line.row.stars; color: Theme.faded }
                Signs { names: line.row.signs; anchors.verticalCenter: parent.verticalCenter }
            }
            Label {
                x: page.firstCell - width
                y: Theme.phone ? 26 : 0
                width: Theme.phone ? implicitWidth + 8 : page.luckCell
                height: Theme.phone ? 20 : parent.height
                horizontalAlignment: Text.AlignRight
                text: Theme.phone && line.row.luck ? `${page.words[4]} ${line.row.luck}` : line.row.luck
                font.family: Theme.phone ? Theme.textFont : Theme.numberFont
                font.pixelSize: Theme.smallSize
                color: Theme.faded
            }
            Step { id: summon; line: line; part: 1 }
            Step { id: body; line: line; part: 2 }
            Step { id: mind; line: line; part: 3 }
            Step { id: special; line: line; part: 4 }
            Switch { id: autoSummon; line: line; part: 5 }
            Switch { id: autoLevelUp; line: line; part: 6 }
        }
    }
    Hint { under: view; text: page.screen.hint }
    Label {
        id: result
        objectName: "summoned"
        y: parent.height - height
        width: parent.width
        height: text ? 22 : 0
        text: page.screen.result
        font.family: Theme.voiceFont
        font.pixelSize: Theme.voiceSize
    }
}
