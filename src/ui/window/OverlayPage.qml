import QtQuick
import QtQuick.Window as W
import Quellmar

// The frame of a large page over the game: help, statistics, news and so on.
FocusScope {
    id: page

    property string title
    default property alias content: inner.data
    readonly property alias inner: inner
    signal closed

    Accessible.role: Accessible.Dialog
    Accessible.name: title
    Keys.onEscapePressed: closed()
    onActiveFocusChanged: if (activeFocus && W.Window.activeFocusItem === page) close.forceActiveFocus()

    Shield {}
    Box { anchors.fill: parent; radius: 4; line: 1.7; color: Theme.generalWhite; border: Theme.blackGray }
    Box { anchors.fill: parent; anchors.margins: 5; radius: 2; line: 0.8; border: Theme.grayToBlack }

    FocusTrap { id: fence; page: page; end: end }
    Headline {
        x: 24
        y: Theme.phone ? 10 : 14
        width: close.x - x
        height: 34
        text: page.title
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
        objectName: "closeOverlayPage"
        anchors { right: parent.right; rightMargin: 14 }
        y: 12
        icon.name: "close"
        onClicked: page.closed()
    }
    FocusTrap { id: end; page: page; end: fence; forward: true }
}
