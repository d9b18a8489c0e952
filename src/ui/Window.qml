import QtQuick

Rectangle {
    width: 1000
    height: 636
    color: "#C6D8D4"
}
