import QtQuick
import QtQuick.Dialogs
import Quellmar

FileDialog {
    id: chooser

    function ask(proposedName) { fileDialogs.open(chooser, proposedName ?? "") }

    acceptLabel: fileMode === FileDialog.SaveFile ? Say.word("save") : Say.word("load")
    onAccepted: fileDialogs.remember(fileMode === FileDialog.SaveFile ? fileDialogs.fileToSave(chooser) : selectedFile)
}
