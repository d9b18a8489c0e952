import QtQuick
import QtQuick.Dialogs

// The file dialog, native where the desktop has one. It opens in the folder of the last choice.
FileDialog {
    function ask(proposedName) {
        currentFolder = lastFolder.url()
        if (proposedName) selectedFile = lastFolder.file(proposedName)
        open()
    }

    onAccepted: lastFolder.remember(selectedFile)
}
