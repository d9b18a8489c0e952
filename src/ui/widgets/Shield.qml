import QtQuick

// Keeps the mouse and the finger off what is below.
MouseArea {
    anchors.fill: parent
    acceptedButtons: Qt.AllButtons  // or a right click would pin the row there
    hoverEnabled: true
    onWheel: {}
    property bool takesDoubleClicks: true  // as a second click
    onDoubleClicked: event => { if (takesDoubleClicks) clicked(event) }
}
