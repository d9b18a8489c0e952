import QtQuick
import Quellmar

// Asks for a save file to load.
FileChooser {
    required property var view

    title: "Quellmar"
    nameFilters: ["(*.txt)", "(*)"]
    onAccepted: view.openFile(selectedFile)
}
