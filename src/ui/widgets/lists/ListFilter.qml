import QtQuick
import Quellmar

// Filters a list by a choice and by typed text. It is placed in the list's heading.
Row {
    id: filter

    required property string name  // of the list
    required property var screen
    property alias choices: choice.model
    property alias chosen: choice.currentIndex
    property alias choiceWidth: choice.width
    property alias placeholderText: letters.placeholderText
    signal choose(int index)

    onScreenChanged: screen.search(letters.text)  // it may have been searched before, for other letters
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
        onTextChanged: filter.screen.search(text)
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
