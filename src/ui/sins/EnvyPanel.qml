import QtQuick
import Quellmar

// The strategies (wishes) and the envy levels.
Item {
    id: panel

    required property var screen

    objectName: "strategies"

    Heading {
        id: head
        icon: "life"
        text: panel.screen.title
        EffectsMark { screen: panel.screen; part: panel.screen.ids.Summary; text: Say.name("OtherKind.Effect_Summary_Label") }
    }
    Column {
        id: strategies
        y: head.height + 4
        width: parent.width
        Repeater {
            model: panel.screen.strategies
            LabeledValue {
                id: strategy

                required property string modelData
                required property int index
                readonly property bool current: panel.screen.current === index

                width: strategies.width
                implicitHeight: Theme.phone ? 26 : 20
                screen: panel.screen
                rowId: index
                text: modelData
                value: panel.screen.multipliers[index] ?? ""
                Item {
                    width: 12
                    height: parent.height
                    Tick {
                        visible: strategy.current
                        size: 12
                        line: 2.2
                        anchors.verticalCenter: parent.verticalCenter
                    }
                }
            }
        }
        Item { width: 1; height: 4 }
        Item {
            width: parent.width
            height: Theme.buttonHeight
            Label { x: 3; width: next.x - x; height: parent.height; text: Say.name("OtherKind.Next_strategy_colon") }
            Dropdown {
                id: next
                objectName: "nextStrategy"
                x: parent.width - width
                width: 190
                model: panel.screen.strategies
                currentIndex: panel.screen.next
                Accessible.name: `${Say.name("OtherKind.Next_strategy_colon")} ${displayText}`
                onActivated: index => panel.screen.choose(index)
            }
        }
        LabeledValue {
            width: parent.width
            screen: panel.screen
            part: panel.screen.ids.Sin
            text: Say.name("OtherKind.Sin_drop_multiplier_envy")
            value: panel.screen.sin
        }
        LabeledValue {
            visible: value
            width: parent.width
            screen: panel.screen
            part: panel.screen.ids.Total
            text: Say.name("OtherKind.Total_level_multiplier_envy")
            value: panel.screen.total
        }
    }
    ChoiceList {
        y: strategies.y + strategies.height + 6
        width: parent.width
        height: parent.height - y
        screen: panel.screen.levels
    }
}
