import QtQuick
import QtQuick.Window as W
import Quellmar

// A large page laid over the book: help, numbers, news. The book lies on beneath it, as it was left.
FocusScope {
    id: leaf

    property string title
    default property alias content: inner.data
    readonly property alias inner: inner
    signal closed

    Accessible.role: Accessible.Dialog
    Accessible.name: title
    Keys.onEscapePressed: closed()
    onActiveFocusChanged: if (activeFocus && W.Window.activeFocusItem === leaf) close.forceActiveFocus()

    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }  // nothing beneath is meant
    Box { anchors.fill: parent; radius: 4; line: 1.7; color: Theme.generalWhite; border: Theme.blackGray }
    Box { anchors.fill: parent; anchors.margins: 5; radius: 2; line: 0.8; border: Theme.grayToBlack }

    TabFence { id: fence; page: leaf; end: end }
    Label {
        x: 24
        y: Theme.phone ? 10 : 14
        width: close.x - x
        height: 34
        text: leaf.title
        font.family: Theme.placeFont
        font.pixelSize: Theme.placeSize
        Accessible.role: Accessible.Heading
    }
    Item {
        id: inner
        x: 24
        y: Theme.phone ? 50 : 58
        width: parent.width - 2 * x
        height: parent.height - y - (Theme.phone ? 14 : 20)
    }
    IconButton {
        id: close
        objectName: "closeLeaf"
        anchors { right: parent.right; rightMargin: 14 }
        y: 12
        icon.name: "close"
        onClicked: leaf.closed()
    }
    TabFence { id: end; page: leaf; end: fence; forward: true }
}
