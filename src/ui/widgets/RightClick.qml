import QtQuick

// Handles right clicks on a button. A handler directly on the button would make it count them as clicks.
Item {
    id: ear

    signal tapped

    anchors.fill: parent
    TapHandler {
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad  // touch would match any button
        acceptedButtons: Qt.RightButton
        onTapped: ear.tapped()
    }
}
