import QtQuick
import Quellmar

// The cover page before a life begins, and then the story's monologues. A click anywhere continues.
Item {
    id: intro

    required property var view
    readonly property bool canGoOn: view.notStarted ? view.canStart : view.monologueOpacity === 1

    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
        onWheel: {}
        onClicked: intro.view.continueStory()
    }
    Landscape {}
    Paper {
        id: paper
        anchors.centerIn: parent
        width: 480
        height: life.visible ? 362 : 348
        leaves: 3

        Loader {
            id: scene
            visible: item
            source: intro.view.notStarted ? intro.view.picture : intro.view.scene
            x: 30
            y: 30
            width: 420
            height: 115
        }
        Column {
            x: 30
            y: scene.visible ? (life.visible ? 152 : 158) : (270 - height) / 2
            width: 420
            spacing: 4
            opacity: intro.view.notStarted || Theme.still ? 1 : intro.view.monologueOpacity
            Label {
                id: life
                visible: intro.view.notStarted && text
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.view.lifeName
                color: Theme.faded
            }
            Label {
                objectName: "introText"
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.view.notStarted ? intro.view.pageTitle : intro.view.monologue
                font.family: Theme.placeFont
                font.pixelSize: intro.view.notStarted ? 38 : scene.visible ? 22 : 27
                lineHeight: 1.2
                wrapMode: Text.Wrap
                elide: Text.ElideNone
            }
            Label {
                visible: intro.view.notStarted
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: intro.view.pageDescription
                font.family: Theme.voiceFont
                font.pixelSize: 14
                wrapMode: Text.Wrap
                color: Theme.faded
            }
        }
        Button {
            objectName: "continueStory"
            visible: intro.canGoOn
            anchors.horizontalCenter: parent.horizontalCenter
            y: paper.height - 68
            width: 72
            height: 42
            icon.name: "right"
            committing: true
            Accessible.name: intro.view.monologue || intro.view.pageTitle
            onClicked: intro.view.continueStory()
        }
    }
}
