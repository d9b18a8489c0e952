import QtQuick

// Hears right clicks on a button. Were the handler the button's own, the button would take them for clicks.
Item {
    id: ear

    signal tapped

    anchors.fill: parent
    TapHandler {
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad  // to a handler, a finger is any button
        acceptedButtons: Qt.RightButton
        onTapped: ear.tapped()
    }
}
