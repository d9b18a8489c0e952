import QtQuick
import QtQuick.Templates as T
import Quellmar

// A one-line text field. While it has the focus, hotkeys don't work.
T.TextField {
    id: field

    implicitWidth: 150
    implicitHeight: Theme.buttonHeight
    leftPadding: 9
    rightPadding: 9
    verticalAlignment: TextInput.AlignVCenter
    color: enabled ? Theme.generalBlack : Theme.faded
    selectionColor: Theme.stream
    selectedTextColor: Theme.generalWhite
    font.family: Theme.textFont
    font.pixelSize: Theme.textSize
    selectByMouse: true
    property bool byPress: false  // has just got the focus by a press, which puts the cursor somewhere
    onActiveFocusChanged: {
        if (activeFocus && focusReason !== Qt.ActiveWindowFocusReason) selectAll()
        byPress = activeFocus && focusReason === Qt.MouseFocusReason
    }
    onReleased: {
        if (byPress && !selectedText) selectAll()
        byPress = false
    }
    onTextEdited: { for (let at; (at = text.search(/[\r\n]/)) >= 0;) remove(at, at + 1) }  // the end of a copied line
    Accessible.name: placeholderText

    background: Box {
        radius: 3
        color: field.enabled ? Theme.generalWhite : "transparent"
        border: field.enabled ? Theme.blackGray : Theme.grayToBlack
        FocusRing { visible: field.activeFocus }
    }
    Label {
        visible: !field.text && !field.preeditText
        x: field.leftPadding
        width: parent.width - 2 * x
        height: parent.height
        text: field.placeholderText
        font.italic: Theme.italics
        color: Theme.faded
    }
}
