import QtQuick
import Quellmar

// A text with paragraphs and columns: descriptions, reports, help. It must have gone through ProseText (Markup.h).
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
