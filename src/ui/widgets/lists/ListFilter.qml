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
        font.pixelSize: Theme.smallSize
        onTextChanged: filter.search(text)
    }
}
