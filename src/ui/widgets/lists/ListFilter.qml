import QtQuick
import Quellmar

// Filters a list by a choice and by typed text. It is placed in the list's heading.
Row {
    id: filter

    required property string name  // of the list
    property alias choices: choice.model
    property alias chosen: choice.currentIndex
    property alias choiceWidth: choice.width
    property alias placeholderText: letters.placeholderText
    signal choose(int index)
    signal search(string letters)

    Component.onCompleted: search("")  // the page may have been loaded before, with other letters
    spacing: 8

    Dropdown {
        id: choice
        objectName: filter.name + "Filter"
        width: Theme.phone ? 190 : 160
        height: Theme.toolHeight
        font.pixelSize: Theme.smallSize
        onActivated: index => filter.choose(index)
    }
    TextField {
        id: letters
        objectName: filter.name + "Search"
        width: Theme.phone ? 150 : 135
        height: Theme.toolHeight
        rightPadding: text ? away.width : leftPadding
        font.pixelSize: Theme.smallSize
        onTextChanged: filter.search(text)
        IconButton {
            id: away
            objectName: filter.name + "SearchAway"
            visible: letters.text
            anchors.right: parent.right
            width: Theme.phone ? 36 : 22
            height: parent.height
            focusPolicy: Qt.NoFocus
            iconSize: Theme.phone ? 13 : 10
            icon.name: "close"
            text: Say.word("clearText")
            onClicked: {
                letters.clear()
                letters.forceActiveFocus()
            }
        }
    }
}
