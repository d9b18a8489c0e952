import QtQuick

// Hears right clicks on a button. Were the handler the button's own, the button would take them for clicks.
Item {
    id: ear

    signal tapped

    anchors.fill: parent
    TapHandler {
        acceptedButtons: Qt.RightButton
        onTapped: ear.tapped()
    }
}
