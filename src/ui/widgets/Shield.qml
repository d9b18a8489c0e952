import QtQuick

// Keeps the mouse and the finger off what is below.
MouseArea {
    anchors.fill: parent
    acceptedButtons: Qt.AllButtons  // or a right click would pin the row there
    hoverEnabled: true
    onWheel: {}
    onDoubleClicked: event => clicked(event)  // or a second tap would go to what is below
}
