import QtQuick
import Quellmar

// The cover page before a life begins, and then the story's monologues. A click anywhere continues.
FocusScope {
    id: intro

    required property var screen
    required property var view  // the cover has the name and the picture of its page

    Shield { onClicked: intro.screen.goOn() }
    Landscape {}
    Paper {
        id: paper
        anchors.centerIn: parent
        width: 480
        height: ending.visible ? 500 : life.visible ? 362 : 348
        leaves: 3

        Loader {
            id: area
            visible: item && !ending.visible
            source: intro.screen.cover ? intro.view.picture : ""
            x: 30
            y: 30
            width: 420
            height: 115
        }
        Illustration {
            id: ending
            visible: intro.screen.cover && known
            x: 30
            y: 30
            width: 420
            picture: intro.screen.ending
            step: intro.screen.step
        }
        Column {
            x: 30
            y: ending.visible ? 290 : area.visible ? (life.visible ? 152 : 158) : (270 - height) / 2
            width: 420
            spacing: 4
            opacity: intro.screen.cover || Theme.still ? 1 : intro.screen.opacity
            Label {
                id: life
                visible: intro.screen.cover && text
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.screen.life
                color: Theme.faded
            }
            Headline {
                objectName: "introText"
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.screen.cover ? intro.view.pageTitle : intro.screen.text
                font.pixelSize: intro.screen.cover ? 38 : 27
                lineHeight: 1.2
                wrapMode: Text.Wrap
                elide: Text.ElideNone
            }
            Label {
                visible: intro.screen.cover
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.view.pageDescription
                font.family: Theme.voiceFont
                font.pixelSize: 14
                wrapMode: Text.Wrap
                color: Theme.faded
            }
        }
        Repeater {  // a screen reader reads a page when a new button gets the focus
            model: intro.screen.canGoOn ? 1 : 0
            Button {
                objectName: "continueStory"
                focus: true
                anchors.horizontalCenter: parent.horizontalCenter
                y: paper.height - 68
                width: 72
                height: 42
                icon.name: "right"
                committing: true
                Accessible.name: Theme.plain(intro.screen.text || `${life.text}\n${intro.view.pageTitle}\n${intro.view.pageDescription}`).trim()
                onClicked: intro.screen.goOn()
            }
        }
    }
}
