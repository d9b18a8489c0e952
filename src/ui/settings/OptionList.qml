import QtQuick
import Quellmar

// A column of options: switches and number fields.
Column {
    id: list

    required property var screen

    Repeater {
        model: list.screen.rows
        Pressable {
            id: option

            required property var row

            objectName: row.isNumber ? "" : "option" + row.id
            width: list.width
            height: Theme.phone ? 42 : 25
            text: row.name
            focusPolicy: row.isNumber ? Qt.NoFocus : Qt.TabFocus
            Accessible.role: row.isNumber ? Accessible.StaticText : Accessible.CheckBox
            checkable: !row.isNumber
            checked: row.isOn
            screen: list.screen
            rowId: row.id

            Toggle {
                visible: !option.row.isNumber
                enabled: false  // the whole line is the button
                blocked: false
                checked: option.row.isOn
                x: 4
                anchors.verticalCenter: parent.verticalCenter
            }
            Label {
                x: option.row.isNumber ? 4 : 44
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
                height: Theme.phone ? 40 : 22
                leftPadding: 4
                rightPadding: 6
                anchors { right: parent.right; rightMargin: 2; verticalCenter: parent.verticalCenter }
                value: option.row.value
                Accessible.name: option.row.name
                onEntered: text => list.screen.type(option.row.id, text)
            }
            RowFrame { focused: option.visualFocus; hovered: option.hovered }
        }
    }
}
