import QtQuick
import Quellmar

// The page of gluttony or greed: the capacity above, the dishes or things to examine below.
Item {
    id: page

    required property var screen

    objectName: "eating"

    LabeledValue {
        id: full
        objectName: "fullness"
        height: Theme.phone ? 44 : 32
        screen: page.screen
        part: page.screen.ids.Fullness
        text: page.screen.powerLabel
        value: page.screen.power
        Accessible.name: `${Say.word("capacityUsed")} ${page.screen.percent}, ${text} ${value}`
        Label {
            height: parent.height
            text: Say.word("capacityUsed")
            color: Theme.faded
        }
        Gauge {
            width: Theme.phone ? 80 : 110
            height: 5
            anchors.verticalCenter: parent.verticalCenter
            value: page.screen.fullness
        }
        Figure {
            height: parent.height
            width: Theme.phone ? 84 : 70
            text: page.screen.percent
        }
    }
    AmountSetter {
        anchors.right: parent.right
        height: full.height
        screen: page.screen.amount
        name: Say.word("atOnce")
    }
    Heading {
        id: heading
        y: full.height + 6
        icon: "routine"
        text: page.screen.title
        Row {
            id: tools
            height: 22
            spacing: 4
            EffectsMark {
                objectName: "summary"
                screen: page.screen
                part: page.screen.ids.Summary
                text: Say.name("OtherKind.Effect_Summary_Label")
            }
            HelpMark { screen: page.screen; section: page.screen.section }
        }
    }
    // The captions stand over the columns of the rows, which report where they are. What has no room is left out.
    component Over: Caption {
        property real end: page.width - tools.width
        visible: view.count > 0 && x + width + 4 < end
        y: heading.y + 1
        height: 22
    }
    Over { x: view.raisesAt; end: levels.x; text: Say.word("raises") }
    Over { id: levels; x: view.levelEnd - width; end: bites.x; text: Say.word("levelSinceRitual") }
    Over { id: bites; x: view.gaugeEnd - width; text: Say.word("usedForNextLevel") }
    Over { x: view.switchAt; text: page.screen.hasSwitches ? Say.name("OtherKind.Automation") : "" }
    LineList {
        id: view

        property real raisesAt: 0
        property real levelEnd: 0
        property real gaugeEnd: 0
        property real switchAt: 0

        y: heading.y + heading.height + 2
        height: options.y - y
        screen: page.screen
        delegate: EatRow {
            onRaisesAtChanged: view.raisesAt = raisesAt
            onLevelEndChanged: view.levelEnd = levelEnd
            onGaugeEndChanged: view.gaugeEnd = gaugeEnd
            onSwitchAtChanged: view.switchAt = switchAt
        }
    }
    Hint { visible: view.count === 0; under: view; text: Say.word("nothingToExamine") }
    OptionList {
        id: options
        y: parent.height - height
        width: parent.width / 2
        screen: page.screen.options
    }
}
