import QtQuick
import Quellmar

// Covers the window in low-CPU mode, while the game goes on. Pressing it for half a second ends the mode.
Rectangle {
    id: cover

    required property var view

    objectName: "lowCpuCover"
    color: Theme.night

    TapHandler {
        longPressThreshold: 0.5
        gesturePolicy: TapHandler.ReleaseWithinBounds
        onLongPressed: cover.view.uncover()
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
            text: Say.name("OtherKind.Low_cpu_mode")
            wrapMode: Text.Wrap
            elide: Text.ElideNone
            font.pixelSize: 14
            color: Theme.nightFaded
        }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: Say.name("OtherKind.exitLowCpuMode")
            font.pixelSize: 16
            color: Theme.nightInk
        }
    }
}
