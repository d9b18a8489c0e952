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
        Accessible.name: `${page.screen.percentLabel} ${page.screen.percent}, ${text} ${value}`
        Label {
            height: parent.height
            text: page.screen.percentLabel
            color: Theme.faded
        }
        Gauge {
            width: Theme.phone ? 80 : 110
            height: 5
            anchors.verticalCenter: parent.verticalCenter
            value: page.screen.fullness
            color: Theme.stream
            track: Theme.grayToBlack
        }
        Label {
            height: parent.height
            width: Theme.phone ? 84 : 70
            text: page.screen.percent
            font.family: Theme.numberFont
        }
    }
    AmountSetter {
        anchors.right: parent.right
        height: full.height
        screen: page.screen.amount
        name: page.screen.atOnce
    }
    Heading {
        id: heading
        y: full.height + 6
        width: parent.width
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
                text: page.screen.summary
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
    Over { x: view.raisesAt; end: levels.x; text: page.screen.captions[0] }
    Over { id: levels; x: view.levelEnd - width; text: page.screen.captions[1] }
    Over { x: view.gaugeEnd - width; text: page.screen.captions[2] }
    RowView {
        id: view

        property real raisesAt: 0
        property real levelEnd: 0
        property real gaugeEnd: 0

        y: heading.y + heading.height + 2
        width: parent.width
        height: options.y - y
        model: page.screen.rows
        delegate: EatRow {
            required property var row
            required property int index

            objectName: Theme.phone ? "eat" + row.id : ""
            buttonName: "eat" + row.id
            width: view.width - (view.contentHeight > view.height ? 8 : 0)
            stop: view.focusPolicy(index)
            text: row.name
            raises: row.raises
            level: row.level
            count: row.count
            progress: row.progress
            striped: index % 2 === 0
            pinned: row.pinned
            blocked: row.blocked
            button: page.screen.button
            hasSwitch: page.screen.hasSwitches
            switchName: page.screen.byItself
            switchText: page.screen.automatic
            isOn: row.isOn
            canSwitch: row.canSwitch
            hasField: page.screen.hasFields
            keeps: row.keeps
            hasCook: page.screen.hasCooks
            cook: row.cook
            canCook: row.canCook
            onRaisesAtChanged: view.raisesAt = raisesAt
            onLevelEndChanged: view.levelEnd = levelEnd
            onGaugeEndChanged: view.gaugeEnd = gaugeEnd
            selected: page.screen.selected === row.id
            onClicked: if (Theme.phone) page.screen.tap(row.id)
            onRightClicked: page.screen.pin(row.id)
            onPressAndHold: if (Theme.phone) page.screen.pin(row.id)
            onEaten: page.screen.tap(row.id)
            onCooked: page.screen.tap(row.cookId)
            onSwitched: page.screen.toggle(row.id)
            onKept: typed => page.screen.keep(row.id, typed)
            onPointedChanged: page.screen.point(row.id, pointed)
            onCookPointedChanged: page.screen.point(row.cookId, cookPointed)
            onSwitchPointedChanged: page.screen.point(page.screen.ids.Switch, switchPointed)
            onFieldPointedChanged: page.screen.point(page.screen.ids.Field, fieldPointed)
        }
    }
    OptionList {
        id: options
        y: parent.height - height
        width: parent.width / 2
        screen: page.screen.options
    }
}
