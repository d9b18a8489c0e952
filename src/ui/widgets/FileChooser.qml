import QtQuick
import QtQuick.Dialogs

// Asks for a file: with the desktop's own window where there is one. It opens where the last one was chosen.
FileDialog {
    function ask(proposedName) {
        currentFolder = lastFolder.url()
        if (proposedName) selectedFile = lastFolder.file(proposedName)
        open()
    }

    onAccepted: lastFolder.remember(selectedFile)
}
