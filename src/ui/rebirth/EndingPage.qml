import QtQuick
import Quellmar

// An ending's picture, as large as the window allows. A click closes it.
OverlayPage {
    id: page

    required property var screen

    title: screen.title

    Illustration {
        id: picture
        objectName: "illustration"
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, (parent.height - clears.height) / aspect)
        picture: page.screen.picture
        step: page.screen.step
        MouseArea { anchors.fill: parent; onClicked: page.closed() }
    }
    Label {
        id: clears
        anchors { top: picture.bottom; right: picture.right }
        height: 26
        text: page.screen.clears
    }
}
