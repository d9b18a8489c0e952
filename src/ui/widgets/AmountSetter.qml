import QtQuick
import Quellmar

Row {
    id: setter

    required property var screen  // an AmountSetter
    property string name

    height: Theme.buttonHeight
    spacing: 4
    Label { height: parent.height; rightPadding: 4; text: setter.name }
    Button {
        objectName: "lessAtOnce"
        width: Theme.buttonHeight
        anchors.verticalCenter: parent.verticalCenter
        icon.name: "minus"
        blocked: !setter.screen.canDecrease
        Accessible.name: `${setter.name} ${setter.screen.amount} /10`
        screen: setter.screen
        part: screen.ids.Less
    }
    Figure {
        width: Math.max(Theme.phone ? 46 : 40, implicitWidth)
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        text: setter.screen.amount
        font.bold: true
    }
    Button {
        objectName: "moreAtOnce"
        width: Theme.buttonHeight
        anchors.verticalCenter: parent.verticalCenter
        icon.name: "plus"
        blocked: !setter.screen.canIncrease
        Accessible.name: `${setter.name} ${setter.screen.amount} x10`
        screen: setter.screen
        part: screen.ids.More
    }
}
