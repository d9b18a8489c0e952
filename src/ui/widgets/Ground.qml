import QtQuick

// The plain colour behind a row or a page.
Rectangle {
    anchors.fill: parent
    antialiasing: false
}
