import QtQuick
import Quellmar

// The page is covered, and nothing moves: eyes and computer rest while the game goes on. Who keeps a finger on
// it for half a second uncovers the page.
Rectangle {
    id: rest

    required property var stage

    objectName: "rest"
    color: Theme.night

    TapHandler {
        longPressThreshold: 0.5
        gesturePolicy: TapHandler.ReleaseWithinBounds
        onLongPressed: rest.stage.uncover()
    }
    Column {
        anchors.centerIn: parent
        scale: Theme.zoom
        spacing: 12
        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            size: 40
            name: "dark"
            color: Theme.nightFaded
        }
        Label {
            width: 520
            horizontalAlignment: Text.AlignHCenter
            text: rest.stage.coverWords
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            font.pixelSize: 14
            color: Theme.nightFaded
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: rest.stage.uncoverWords
            font.pixelSize: 16
            color: Theme.nightInk
        }
    }
}
