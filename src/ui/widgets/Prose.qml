import QtQuick
import Quellmar

// Paragraphs and columns: descriptions, reports, help. Takes what ProseText made of a text of the game.
Text {
    color: Theme.generalBlack
    linkColor: Theme.stream
    font.family: Theme.voiceFont
    font.pixelSize: Theme.voiceSize
    lineHeight: 1.1
    wrapMode: Text.Wrap
    textFormat: Text.RichText
    onLinkActivated: link => { if (/^https?:/.test(link)) Qt.openUrlExternally(link) }
}
