import QtQuick
import Quellmar

// The tooltip. It is dark in both themes, because the colours in its texts are made for a dark ground.
Box {
    id: tip

    property var about  // a Tip; its empty texts take no room
    readonly property var sections: about ? about.sections : []
    readonly property real unit: Theme.phone ? 1.2 : 1
    property real room: Infinity  // if it would be higher, its sections go on in further columns
    readonly property real columnWidth: Theme.tooltipWidth * (about && about.wide ? 1.8 : 1)
    readonly property real columnStep: columnWidth - 14 * unit

    visible: about !== null && about.shown
    width: columnWidth + (Math.max(1, Math.round(column.implicitWidth / column.width)) - 1) * columnStep
    height: column.implicitHeight + 20 * unit
    radius: 4
    color: Theme.night
    border: Theme.dark ? "#828282" : Theme.night
    Accessible.role: Accessible.ToolTip
    Accessible.name: Theme.plain([title.text, words.text,
                                  ...sections.map(section => [section.label, ...section.lines].join("\n"))].join("\n"))

    Flow {
        id: column
        flow: Flow.TopToBottom
        x: 14 * tip.unit
        y: 9 * tip.unit
        width: tip.columnWidth - 28 * tip.unit
        height: Math.min(tip.room, 10000) - 20 * tip.unit  // not the sum of the texts, which come and go
        spacing: 2 * tip.unit

        Loader {
            id: scene
            readonly property string picture: tip.about ? tip.about.picture : ""
            active: picture
            visible: active
            width: parent.width
            height: 60 * tip.unit
            clip: true
            sourceComponent: picture === "circle" ? circle : arrival
            Component { id: circle; CirclePicture { fullness: 1; Component.onCompleted: fullness = 0 } }
            Component {
                id: arrival
                Item {
                    Voyage {
                        anchors.right: parent.right
                        height: parent.height
                        width: height * 560 / 62
                        place: scene.picture
                        floor: floors
                        floors: 12
                    }
                }
            }
        }
        Item {
            visible: title.text || noteLabel.text
            width: parent.width
            height: Math.max(22 * tip.unit, title.height)
            Label {
                id: title
                width: parent.width - (noteLabel.text ? noteLabel.width + 8 : 0)
                height: Math.max(22 * tip.unit, implicitHeight)
                text: tip.about ? tip.about.title : ""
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
                text: tip.about ? tip.about.note : ""
                font.pixelSize: Theme.noteSize
                font.italic: Theme.italics
                color: Theme.nightInk
            }
        }
        Repeater {
            model: tip.about ? tip.about.figures.length : 0
            Item {
                id: figure

                required property int index
                readonly property var about: tip.about.figures[index] ?? { name: "", value: "" }

                width: parent.width
                height: number.height
                Label { id: name; height: parent.height; text: figure.about.name; color: Theme.nightFaded }
                Figure {
                    id: number
                    anchors.right: parent.right
                    width: Math.min(implicitWidth, parent.width - name.implicitWidth - 8)
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 12
                    text: figure.about.value
                    font.pixelSize: Math.round((figure.index === 0 ? 25 : 16) * tip.unit)
                    font.bold: true
                    color: Theme.nightInk
                }
            }
        }
        Prose {
            id: words
            readonly property bool plain: tip.about !== null && tip.about.plain
            visible: text
            width: parent.width
            text: tip.about ? tip.about.words : ""
            font.family: plain ? Theme.textFont : Theme.voiceFont
            font.pixelSize: Math.round(12 * tip.unit)
            color: plain ? Theme.nightInk : Theme.nightFaded
        }
        Repeater {
            model: tip.sections.length
            Column {
                id: section

                required property int index
                readonly property var about: tip.sections[index] ?? { label: "", lines: [] }

                visible: about.label || about.lines.length > 0
                width: parent.width
                transform: Translate {  // the gap between columns
                    x: Math.round(section.x / column.width) * (tip.columnStep - column.width - column.spacing)
                }
                Label {
                    visible: text
                    width: parent.width
                    topPadding: 3 * tip.unit
                    text: section.about.label
                    // Styled text would draw several images over each other.
                    textFormat: text.includes("<img") ? Text.RichText : Text.StyledText
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                    font.pixelSize: Theme.noteSize
                    font.italic: Theme.italics
                    color: "#828282"
                }
                ProseLines {
                    width: parent.width
                    lines: section.about.lines
                    textSize: Math.round(12.6 * tip.unit)
                    lineHeight: 1
                    color: Theme.nightInk
                }
            }
        }
    }
}
