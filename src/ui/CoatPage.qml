import QtQuick
import Quellmar

// Above the powder on the way to the next coat, below the rail with all of them. What one of them does is shown
// in the place of the rail.
Item {
    id: page

    required property var screen
    readonly property var words: screen.words
    readonly property bool open: screen.skills.title
    readonly property int buttonCell: Theme.phone ? 112 : 92
    readonly property real toolsAt: width - 2 * buttonCell - (Theme.phone ? 0 : 26)
    readonly property real gaugeAt: toolsAt - (Theme.phone ? 110 : 144)

    objectName: "coats"

    Item {
        id: powder
        width: parent.width
        height: Theme.phone ? 46 : 32
        Row {
            height: parent.height
            spacing: 10
            Label { height: parent.height; leftPadding: 4; text: page.words[2] }
            Item {
                width: 110
                height: parent.height
                Label {
                    width: parent.width
                    height: parent.height - 6
                    text: page.screen.grains
                    font.family: Theme.numberFont
                    font.pixelSize: Theme.smallSize
                }
                Gauge {
                    y: parent.height - 8
                    width: parent.width
                    height: 3
                    value: page.screen.progress
                    color: Theme.stream
                    track: Theme.grayToBlack
                }
            }
            Button {
                objectName: "powders"
                anchors.verticalCenter: parent.verticalCenter
                height: Theme.phone ? 38 : 26
                text: page.words[1]
                onClicked: page.screen.showPowders()
                onHoveredChanged: page.screen.point(0, hovered || visualFocus)
                onVisualFocusChanged: page.screen.point(0, hovered || visualFocus)
            }
        }
        OptionList {
            width: Theme.phone ? 220 : 190
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            screen: page.screen.options
        }
    }

    // One of them

    Heading {
        id: title
        visible: page.open
        y: powder.height + 4
        width: parent.width
        icon: "shield"
        text: page.screen.skills.title
        Row {
            height: 22
            HelpMark { screen: page.screen; section: "second_equipment" }
            IconButton {
                objectName: "closeCoat"
                width: Theme.phone ? 44 : 26
                height: parent.height
                iconSize: 13
                icon.name: "close"
                text: page.words[7]
                onClicked: page.screen.skills.close()
            }
        }
    }
    LineList {
        id: skills
        visible: page.open
        y: title.y + title.height + 2
        width: parent.width + 10
        height: parent.height - y
        model: page.screen.skills.rows
        delegate: LineRow {
            id: skill

            required property var row
            required property int index

            objectName: "skill" + row.id
            width: page.width
            implicitHeight: Theme.phone ? 56 : 44
            text: row.name
            striped: row.striped
            room: page.buttonCell + 70
            label.height: height / 2
            controls: [better]
            focusPolicyInside: skills.focusPolicy(index)
            selected: page.screen.skills.selected === row.id
            onClicked: if (Theme.phone) page.screen.skills.tap(row.id)
            onLooked: (part, isLookedAt) => page.screen.skills.point(row.id, isLookedAt)
            Keys.onUpPressed: skills.go(index - 1, at)
            Keys.onDownPressed: skills.go(index + 1, at)
            Label {
                x: skill.label.x
                y: parent.height / 2
                width: skill.label.width
                height: parent.height / 2
                text: skill.row.cost
                font.pixelSize: Theme.smallSize
                color: Theme.faded
            }
            Label {
                x: better.x - width - 8
                height: parent.height
                text: skill.row.gain
                font.family: Theme.numberFont
                font.pixelSize: Theme.smallSize
            }
            Button {
                id: better
                readonly property bool pointed: hovered || visualFocus
                objectName: "better" + skill.row.id
                x: page.width - width - 2
                width: page.buttonCell - 4
                height: Theme.phone ? 40 : 24
                anchors.verticalCenter: parent.verticalCenter
                focusPolicy: skill.focusPolicyInside
                blocked: !skill.row.can
                text: page.words[3]
                Accessible.name: `${skill.text}: ${text}`
                onClicked: page.screen.skills.tap(skill.row.id)
            }
        }
    }

    // All of them

    Heading {
        id: heading
        visible: !page.open
        y: powder.height + 4
        width: parent.width
        implicitHeight: Theme.phone ? 48 : 34
        icon: "shield"
        text: page.words[0]
        count: page.screen.count
        Row {
            height: heading.height - 8
            spacing: 8
            Dropdown {
                objectName: "coatFilter"
                width: Theme.phone ? 160 : 150
                height: Theme.phone ? 38 : 24
                font.pixelSize: Theme.smallSize
                model: page.screen.filters
                currentIndex: page.screen.filter
                onActivated: index => page.screen.chooseFilter(index)
            }
            TextField {
                objectName: "coatSearch"
                width: Theme.phone ? 150 : 140
                height: Theme.phone ? 38 : 24
                font.pixelSize: Theme.smallSize
                placeholderText: page.words[6]
                onTextChanged: page.screen.search(text)
            }
            HelpMark { screen: page.screen; section: "second_equipment" }
        }
    }
    LineList {
        id: view
        visible: !page.open
        y: heading.y + heading.height + 2
        width: parent.width + 10
        height: parent.height - y
        model: page.screen.rows
        delegate: LineRow {
            id: line

            required property var row
            required property int index

            objectName: "coat" + row.id
            width: page.width
            implicitHeight: Theme.phone ? 50 : 26
            text: row.name
            striped: row.striped
            room: width - page.gaugeAt + (Theme.phone ? 8 : signs.width + 14)
            label.height: Theme.phone ? 28 : height
            controls: [improve, rename, apart]
            focusPolicyInside: view.focusPolicy(index)
            selected: page.screen.selected === row.id
            onClicked: if (Theme.phone) page.screen.tap(row.id)
            onRightClicked: page.screen.favor(row.id)
            onPressAndHold: if (Theme.phone) page.screen.favor(row.id)
            onLooked: (part, isLookedAt) => page.screen.point(row.id, isLookedAt)
            Keys.onUpPressed: view.go(index - 1, at)
            Keys.onDownPressed: view.go(index + 1, at)

            Icon {
                visible: line.row.dear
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
                x: page.gaugeAt
                y: Theme.phone ? 4 : 0
                width: page.toolsAt - x - 6
                height: Theme.phone ? 20 : parent.height - 6
                text: line.row.level
                font.pixelSize: Theme.smallSize
            }
            Label {
                x: page.gaugeAt
                y: Theme.phone ? 22 : 0
                width: page.toolsAt - x - 6
                height: Theme.phone ? 18 : parent.height - 6
                horizontalAlignment: Theme.phone ? Text.AlignLeft : Text.AlignRight
                text: line.row.experience
                font.family: Theme.numberFont
                font.pixelSize: Theme.noteSize
                color: Theme.faded
            }
            Gauge {
                x: page.gaugeAt
                y: parent.height - height - 4
                width: page.toolsAt - x - 6
                height: 3
                value: line.row.progress
                color: Theme.stream
                track: Theme.grayToBlack
            }
            component Act: Button {
                readonly property bool pointed: hovered || visualFocus
                width: page.buttonCell - 4
                height: Theme.phone ? 40 : 22
                anchors.verticalCenter: parent.verticalCenter
                Accessible.name: `${line.text}: ${text}`
            }
            Act {
                id: improve
                objectName: "improve" + line.row.id
                x: page.toolsAt + 4
                focusPolicy: line.focusPolicyInside
                text: page.words[3]
                onClicked: page.screen.improve(line.row.id)
            }
            IconButton {
                id: rename
                readonly property bool pointed: hovered || visualFocus
                objectName: "rename" + line.row.id
                visible: !Theme.phone  // there, what is tapped has its commands
                x: improve.x + improve.width + 2
                width: 24
                height: parent.height
                iconSize: 12
                icon.name: "options"
                focusPolicy: line.focusPolicyInside
                text: `${line.text}: ${page.words[4]}`
                onClicked: page.screen.rename(line.row.id)
            }
            Act {
                id: apart
                objectName: "apart" + line.row.id
                x: page.width - width - 2
                focusPolicy: line.focusPolicyInside
                blocked: !line.row.canDelete
                text: page.words[5]
                onClicked: page.screen.takeApart(line.row.id)
            }
        }
    }
    Label {
        visible: page.screen.hint && !page.open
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
