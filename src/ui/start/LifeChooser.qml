import QtQuick
import Quellmar

// Asks for the file of a life that was kept outside the game.
FileChooser {
    required property var stage

    title: "Quellmar"
    nameFilters: ["(*.txt)", "(*)"]
    onAccepted: stage.openFile(selectedFile)
}
