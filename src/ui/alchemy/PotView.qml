import QtQuick
import Quellmar

// Left, what may go into the pot. Right, the pot and what is in it.
Item {
    id: page

    required property var screen
    readonly property var ingredients: screen.ingredients
    readonly property var pot: screen.pot

    component Cell: Figure {
        height: parent.height
        horizontalAlignment: Text.AlignRight
        font.pixelSize: Theme.smallSize
    }

    Item {
        id: leftColumn

        readonly property int switchWidth: 40
        readonly property int keepWidth: page.ingredients.canKeep ? 78 : 0
        readonly property int weightWidth: 54

        width: rightColumn.x - 16
        height: parent.height

        Heading {
            id: heading
            implicitHeight: Theme.toolHeading
            text: Say.name("AlchemyWordKind.ingredientSettingTitle")
            Row {
                height: heading.height - 8
                spacing: 4
                Button { objectName: "allOn"; height: Theme.toolHeight; anchors.verticalCenter: parent.verticalCenter; text: Say.word("allIngredientsOn"); onClicked: page.ingredients.turnAllOn() }
                Button { objectName: "allOff"; height: Theme.toolHeight; anchors.verticalCenter: parent.verticalCenter; text: Say.word("allIngredientsOff"); onClicked: page.ingredients.turnAllOff() }
                HelpMark { objectName: "helpIngredients"; screen: page.screen; section: "alchemy_ingredients" }
            }
        }
        Row {
            id: captions
            y: heading.height
            anchors.right: parent.right
            Caption { text: Say.word("ingredientWeight"); rightPadding: 8 }
            Caption { width: leftColumn.keepWidth; visible: width > 0; text: Say.word("keepOutOfPot"); horizontalAlignment: Text.AlignHCenter }
            Caption { width: leftColumn.switchWidth; text: Say.word("addToPot"); horizontalAlignment: Text.AlignHCenter }
        }
        LineList {
            y: captions.y + captions.height
            height: option.y - y - 2
            screen: page.ingredients
            delegate: LineRow {
                id: line

                objectName: "ingredient" + row.id
                running: row.added && row.pin < 0
                room: leftColumn.switchWidth + leftColumn.keepWidth + leftColumn.weightWidth
                controls: [keep, add]

                Cell { x: line.width - line.room; width: leftColumn.weightWidth - 8; text: line.row.weight; color: Theme.faded }
                LineField {
                    id: keep
                    line: line
                    objectName: "keep" + line.row.id
                    visible: leftColumn.keepWidth > 0
                    x: add.x - width - 6
                    width: leftColumn.keepWidth - 4
                    height: line.height - (Theme.phone ? 0 : 4)
                    textSize: Theme.smallSize
                    value: line.row.kept
                    Accessible.name: `${line.text}: ${Say.word("keepOutOfPot")}`
                    onEntered: text => page.ingredients.keep(line.row.id, text)
                }
                LineToggle {
                    id: add
                    line: line
                    objectName: "add" + line.row.id
                    anchors { right: parent.right; rightMargin: 4 }
                    checked: line.row.added
                    Accessible.name: `${line.text}: ${Say.word("addToPot")}`
                    onClicked: page.ingredients.toggle(line.row.id)
                }
            }
        }
        OptionList { id: option; width: parent.width; anchors.bottom: parent.bottom; screen: page.screen.options }
    }

    Item {
        id: rightColumn
        width: 360
        height: parent.height
        anchors.right: parent.right

        Heading {
            id: potHeading
            implicitHeight: Theme.toolHeading
            text: Say.name("AlchemyWordKind.alchemyPotTitle")
            Row {
                height: potHeading.height - 8
                spacing: 8
                Caption { visible: page.pot.cooling; height: parent.height; text: Say.word("cooling") }
                Gauge {
                    visible: page.pot.cooling
                    width: 120
                    height: 4
                    anchors.verticalCenter: parent.verticalCenter
                    value: page.pot.cooled
                }
                Cell { objectName: "cooldown"; visible: page.pot.cooling; text: page.pot.remainingTime }
                HelpMark { objectName: "helpPot"; screen: page.screen; section: "alchemy_pot" }
            }
        }
        PotPicture {
            id: picture
            y: potHeading.height + 6
            width: 360
            height: 140
            level: page.pot.level
            ready: page.pot.ready
            cooling: page.pot.cooling
        }
        component Over: Caption {
            visible: contents.count > 0
            y: picture.y + picture.height + 2
            height: 18
            horizontalAlignment: Text.AlignRight
        }
        Over { x: 142; width: 74; text: Say.word("potAmount") }
        Over { x: 216; width: 84; text: Say.word("potScore") }
        Over { x: 300; width: 58; text: Say.word("potCounted") }
        ScrollList {
            id: contents
            y: picture.y + picture.height + 20
            width: parent.width + 10
            height: sum.y - y - 2
            model: page.pot.rows
            delegate: Item {
                id: content
                required property var row
                width: rightColumn.width
                height: Theme.resourceHeight
                Label { x: 2; width: 140; height: parent.height; text: content.row.name; font.pixelSize: Theme.smallSize }
                Cell { x: 142; width: 74; text: content.row.quantity; color: Theme.faded }
                Cell { x: 216; width: 84; text: content.row.score }
                Cell { x: 300; width: 58; text: content.row.damping; color: Theme.faded }
            }
        }
        Label {
            visible: contents.count === 0
            y: contents.y
            width: parent.width
            height: contents.height
            horizontalAlignment: Text.AlignHCenter
            text: Say.name("AlchemySentenceKind.noIngredientsOnPot")
            font { family: Theme.voiceFont; pixelSize: Theme.voiceSize; italic: Theme.italics }
            color: Theme.faded
        }
        Label {
            id: sum
            objectName: "prediction"
            x: 2
            y: transmute.y - height - 2
            width: parent.width - 4
            height: 28
            text: page.pot.prediction
            font.bold: true
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 11
            Rule { width: parent.width }
        }
        Label {
            x: 2
            y: transmute.y
            width: transmute.x - 10
            height: transmute.height
            text: page.pot.status
            wrapMode: Text.Wrap
            font.pixelSize: Theme.noteSize
            color: Theme.faded
        }
        Button {
            id: transmute
            objectName: "transmute"
            width: 120
            anchors { right: parent.right; bottom: parent.bottom }
            text: Say.name("AlchemyWordKind.transmute")
            committing: true
            blocked: !page.pot.ready
            screen: page.pot
        }
    }
}
