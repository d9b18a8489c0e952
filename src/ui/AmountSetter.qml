import QtQuick
import Quellmar

Row {
    id: setter

    required property var screen

    spacing: 4
    component Step: Button { width: Theme.buttonHeight; anchors.verticalCenter: parent.verticalCenter }
    Step {
        objectName: "fewer"
        icon.name: "minus"
        blocked: !setter.screen.canDecrease
        onClicked: setter.screen.decrease()
    }
    Label {
        objectName: "amount"
        width: Theme.phone ? 64 : 52
        height: Theme.buttonHeight
        horizontalAlignment: Text.AlignHCenter
        text: setter.screen.amount
        font.family: Theme.numberFont
        font.bold: true
    }
    Step {
        objectName: "more"
        icon.name: "plus"
        blocked: !setter.screen.canIncrease
        onClicked: setter.screen.increase()
    }
}
