import QtQuick
import Quellmar

// Narrows a long list: by a choice, and by a few letters. It stands in the list's heading.
Row {
    id: sieve

    required property string name  // of the list
    property alias choices: choice.model
    property alias chosen: choice.currentIndex
    property alias choiceWidth: choice.width
    property alias placeholderText: letters.placeholderText
    signal choose(int index)
    signal search(string letters)

    spacing: 8

    Dropdown {
        id: choice
        objectName: sieve.name + "Filter"
        width: Theme.phone ? 190 : 160
        height: Theme.toolHeight
        font.pixelSize: Theme.smallSize
        onActivated: index => sieve.choose(index)
    }
    TextField {
        id: letters
        objectName: sieve.name + "Search"
        width: Theme.phone ? 150 : 135
        height: Theme.toolHeight
        font.pixelSize: Theme.smallSize
        onTextChanged: sieve.search(text)
    }
}
