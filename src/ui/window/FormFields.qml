import QtQuick
import Quellmar

// The fields of a form on a DialogBox, with the button that switches it and the outcome of its last submission.
Column {
    id: form

    required property var row  // a WindowRow
    signal submitted
    signal switched

    function typed() { return row.fields.map((_, index) => inputs.itemAt(index).text) }

    visible: row.fields.length > 0
    spacing: 8

    Repeater {
        id: inputs
        model: form.row.fields.length  // a count, so that what is typed outlasts a change of the texts
        TextField {
            required property int index

            function enter() {
                if (index === inputs.count - 1) form.submitted()
                else inputs.itemAt(index + 1).forceActiveFocus(Qt.TabFocusReason)
            }

            objectName: "field" + index
            width: form.width
            height: Math.max(30, implicitHeight)
            focus: index === 0
            placeholderText: form.row.fields[index].hint
            echoMode: form.row.fields[index].secret ? TextInput.Password : TextInput.Normal
            inputMethodHints: Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
            Keys.onReturnPressed: enter()
            Keys.onEnterPressed: enter()
        }
    }
    Button {
        objectName: "switchForm"
        visible: text
        text: form.row.switchText
        onClicked: form.switched()
    }
    Label {
        objectName: "result"
        width: parent.width
        height: Math.max(implicitHeight, 2 * font.pixelSize + 10)  // always two lines, so the buttons don't move
        text: form.row.result
        font.bold: true
        wrapMode: Text.Wrap
        elide: Text.ElideNone
        Accessible.role: Accessible.AlertMessage
        Accessible.name: text
    }
}
