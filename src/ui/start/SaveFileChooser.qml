import QtQuick
import Quellmar

// Asks for a save file to load.
FileChooser {
    required property var view

    title: Say.word("load")
    nameFilters: ["(*.txt)", "(*)"]
    onAccepted: view.openFile(selectedFile)
}
