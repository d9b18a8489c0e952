import QtQuick
import Quellmar

// A message, a question or a form over the page.
FocusScope {
    id: page

    required property var row                      // a WindowRow: see SceneView.h
    readonly property string present: row.present  // what is typed outlasts a change of the other texts
    property real longest: 420                     // the text's greatest height; beyond it scrolls
    readonly property alias typed: field.text
    signal confirmed
    signal cancelled
    signal switched

    function typedInForm() { return form.typed() }

    implicitWidth: 380
    implicitHeight: column.height + 44
    Accessible.role: Accessible.Dialog
    Accessible.name: Theme.plain(`${row.title}\n${row.text}`).trim()

    function pressFocused() { cross.activeFocus || no.activeFocus ? cancelled() : confirmed() }
    Keys.onPressed: event => message.press(event)
    Keys.onReturnPressed: pressFocused()
    Keys.onEnterPressed: pressFocused()
    Keys.onEscapePressed: {
        if (row.closable) cancelled()
        else if (row.tells) confirmed()
    }

    Shield {}
    Box { anchors.fill: parent; radius: 4; line: 1.7; color: Theme.generalWhite; border: Theme.blackGray }
    Box { anchors.fill: parent; anchors.margins: 5; radius: 2; line: 0.8; border: Theme.grayToBlack }

    FocusTrap { id: fence; page: page; end: end }
    Column {
        id: column
        x: 26
        y: 20
        width: parent.width - 2 * x
        spacing: 8

        Headline {
            visible: text
            width: parent.width - 28
            text: page.row.title
            wrapMode: Text.Wrap
            elide: Text.ElideNone
        }
        ScrollArea {
            id: message
            visible: words.text
            width: parent.width - (page.row.title || !page.row.closable ? 0 : 20)  // clear of the cross
            height: Math.min(words.height, page.longest)
            Prose {
                id: words
                width: parent.width - 10  // room for the scroll bar
                text: page.row.text
                font.pixelSize: page.row.story ? 19 : 14
            }
        }
        TextField {
            id: field
            objectName: "typed"
            visible: page.row.asksText
            focus: visible
            width: parent.width
            text: page.present
            Component.onCompleted: selectAll()
            onAccepted: page.confirmed()
        }
        FormFields { id: form; row: page.row; width: parent.width; onSubmitted: page.confirmed(); onSwitched: page.switched() }
        Item { visible: buttons.visible; width: 1; height: 4 }
        Row {
            id: buttons
            visible: yes.text || no.text
            anchors.right: parent.right
            spacing: 12
            layoutDirection: Qt.RightToLeft
            Button {
                id: yes
                objectName: "confirm"
                visible: text
                width: Math.max(110, implicitWidth)
                height: Math.max(32, implicitHeight)
                focus: !page.row.asksText && page.row.fields.length === 0
                blocked: !page.row.canConfirm
                committing: true
                font.pixelSize: Theme.phone ? 16 : 14
                text: page.row.processing ? "" : page.row.confirmText
                onClicked: page.confirmed()
            }
            Button {
                id: no
                objectName: "cancel"
                visible: text
                width: Math.max(90, implicitWidth)
                height: yes.height
                font.pixelSize: yes.font.pixelSize
                text: page.row.cancelText
                blocked: !page.row.closable
                onClicked: page.cancelled()
            }
        }
    }
    IconButton {
        id: cross
        objectName: "close"
        visible: page.row.closable
        anchors { right: parent.right; rightMargin: 14 }
        y: 14
        icon.name: "close"
        onClicked: page.cancelled()
    }
    FocusTrap { id: end; page: page; end: fence; forward: true }
}
