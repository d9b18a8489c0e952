import QtQuick
import QtQuick.Templates as T
import Quellmar

// Options, one beneath the other: a knob to switch or a number to type.
Column {
    id: list

    required property var screen

    Repeater {
        model: list.screen.rows
        T.AbstractButton {
            id: option

            required property var row
            readonly property bool pointed: hovered || visualFocus

            objectName: row.isNumber ? "" : "option" + row.id
            width: list.width
            height: Theme.phone ? 40 : 25
            text: row.name
            focusPolicy: row.isNumber ? Qt.NoFocus : Qt.TabFocus
            hoverEnabled: !Theme.phone
            Accessible.role: row.isNumber ? Accessible.StaticText : Accessible.CheckBox
            Accessible.checked: row.isOn
            onClicked: list.screen.tap(row.id)
            onPointedChanged: list.screen.point(row.id, pointed)

            Toggle {
                visible: !option.row.isNumber
                enabled: false  // the whole line is there to be clicked
                blocked: false
                checked: option.row.isOn
                x: 4
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                x: 44
                width: (field.visible ? field.x - 6 : parent.width) - x
                height: parent.height
                text: option.row.name
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 10
            }
            NumberField {
                id: field
                objectName: "number" + option.row.id
                visible: option.row.isNumber
                width: Theme.phone ? 60 : 50
                height: Theme.phone ? 34 : 22
                leftPadding: 4
                rightPadding: 6
                anchors { right: parent.right; rightMargin: 2; verticalCenter: parent.verticalCenter }
                value: option.row.value
                Accessible.name: option.row.name
                onEntered: text => list.screen.type(option.row.id, text)
            }
            Loader {
                active: option.hovered || option.visualFocus || list.screen.selected === option.row.id
                anchors.fill: parent
                sourceComponent: Box {
                    readonly property bool chosen: list.screen.selected === option.row.id
                    radius: 3
                    line: chosen ? 2.4 : option.visualFocus ? 1.6 : 1
                    border: chosen ? Theme.ember : option.visualFocus ? Theme.stream : Theme.generalBlack
                }
            }
        }
    }
}
