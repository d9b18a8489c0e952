import QtQuick
import Quellmar

// What something says about itself: a title, a few words in the story's voice, then labelled sections.
// A single text stands alone. It is night in both themes, because the colours of its texts are fixed.
Box {
    id: tip

    property var texts: []  // title, description, then label and text by turns; empty ones take no room
    property string note    // at the right of the title
    readonly property real unit: Theme.phone ? 1.2 : 1

    implicitWidth: Theme.tooltipWidth
    width: implicitWidth
    height: column.height + 20 * unit
    radius: 4
    color: Theme.night
    border: Theme.dark ? "#828282" : Theme.night
    Accessible.role: Accessible.ToolTip
    Accessible.name: texts.join("\n")

    Column {
        id: column
        x: 14 * tip.unit
        y: 9 * tip.unit
        width: parent.width - 28 * tip.unit
        spacing: 2 * tip.unit

        Item {
            visible: title.text || tip.note
            width: parent.width
            height: Math.max(22 * tip.unit, title.height)
            Label {
                id: title
                width: parent.width - (tip.note ? noteLabel.width + 8 : 0)
                height: Math.max(22 * tip.unit, implicitHeight)
                text: tip.texts.length > 1 ? tip.texts[0] : ""
                font.family: Theme.region ? Theme.textFont : Theme.headingFont
                font.pixelSize: Math.round(14 * tip.unit)
                font.bold: true
                wrapMode: Text.Wrap
                elide: Text.ElideNone
                color: "white"
            }
            Label {
                id: noteLabel
                anchors.right: parent.right
                height: 22 * tip.unit
                text: tip.note
                font.pixelSize: Theme.noteSize
                font.italic: Theme.italics
                color: Theme.nightInk
            }
        }
        Prose {
            visible: text
            width: parent.width
            text: tip.texts[tip.texts.length > 1 ? 1 : 0] ?? ""
            font.family: tip.texts.length > 1 ? Theme.voiceFont : Theme.textFont
            font.pixelSize: Math.round(12 * tip.unit)
            color: tip.texts.length > 1 ? Theme.nightFaded : Theme.nightInk
        }
        Repeater {
            model: Math.max(0, Math.ceil((tip.texts.length - 2) / 2))
            Column {
                id: section

                required property int index
                readonly property string label: tip.texts[2 + 2 * index]
                readonly property string words: tip.texts[3 + 2 * index] ?? ""

                visible: label || words
                width: parent.width
                Label {
                    visible: text
                    width: parent.width
                    topPadding: 3 * tip.unit
                    text: section.label
                    textFormat: text.includes("<img") ? Text.RichText : Text.AutoText  // styled text piles them up
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                    font.pixelSize: Theme.noteSize
                    font.italic: Theme.italics
                    color: "#828282"
                }
                Prose {
                    visible: text
                    width: parent.width
                    text: section.words
                    font.family: Theme.textFont
                    font.pixelSize: Math.round(12.6 * tip.unit)
                    lineHeight: 1
                    color: Theme.nightInk
                }
            }
        }
    }
}
