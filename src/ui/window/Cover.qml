import QtQuick
import Quellmar

// The closed book by the river, and the first pages of the story. A click anywhere goes on.
Item {
    id: cover

    required property var stage
    readonly property bool canGoOn: stage.closed ? stage.canBeOpened : stage.monologueOpacity === 1

    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
        onWheel: {}
        onClicked: cover.stage.readOn()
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
            source: cover.stage.closed ? cover.stage.picture : cover.stage.scene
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
            opacity: cover.stage.closed || Theme.still ? 1 : cover.stage.monologueOpacity
            Label {
                id: life
                visible: cover.stage.closed && text
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: cover.stage.lifeName
                color: Theme.faded
            }
            Label {
                objectName: "cover"
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: cover.stage.closed ? cover.stage.placeName : cover.stage.monologue
                font.family: Theme.placeFont
                font.pixelSize: cover.stage.closed ? 38 : scene.visible ? 22 : 27
                lineHeight: 1.2
                wrapMode: Text.Wrap
                elide: Text.ElideNone
            }
            Label {
                visible: cover.stage.closed
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: cover.stage.placeWords
                font.family: Theme.voiceFont
                font.pixelSize: 14
                wrapMode: Text.Wrap
                color: Theme.faded
            }
        }
        Button {
            objectName: "readOn"
            visible: cover.canGoOn
            anchors.horizontalCenter: parent.horizontalCenter
            y: paper.height - 68
            width: 72
            height: 42
            icon.name: "right"
            committing: true
            Accessible.name: cover.stage.monologue || cover.stage.placeName
            onClicked: cover.stage.readOn()
        }
    }
}
