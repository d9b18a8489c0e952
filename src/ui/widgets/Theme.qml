pragma Singleton
import QtQuick

// Colours, fonts and sizes, in canvas units. Blue (stream) marks what runs by itself, orange (ember) what waits for the
// player: something to claim or to do, and nothing else.
QtObject {
    property bool dark: false
    property bool phone: false
    property string language: "en"  // en, ja, zh
    property bool still: false      // nothing moves: in low-CPU mode, or without animations
    property real pixel: 1          // one pixel of the screen
    property real zoom: 1           // of the canvas, for items outside it

    // The game's eight fixed colours
    readonly property color generalWhite: dark ? "#323232" : "#FFFFFF"        // page, plates, even rows
    readonly property color generalBlack: dark ? "#FFFFFF" : "#323232"        // text, icons
    readonly property color blackGray: dark ? "#808080" : "#323232"           // drawn lines
    readonly property color whiteGray: dark ? "#808080" : "#FFFFFF"           // slider knob
    readonly property color grayToBlack: dark ? "#4C4C4C" : "#C8C8C8"         // hairlines, empty gauge, pressed
    readonly property color grayToDarkerGray: dark ? "#828282" : "#C8C8C8"    // story chart: lines
    readonly property color whiteToDarkGray: dark ? "#828282" : "#FFFFFF"     // story chart: nodes
    readonly property color blackToDarkerBlack: dark ? "#000000" : "#323232"  // story chart: text on nodes

    readonly property color cloth: dark ? "#17252A" : "#C6D8D4"
    readonly property color mainTab: dark ? "#22363C" : "#AFC8C3"
    readonly property color mainTabHover: dark ? "#2B444C" : "#BDD3CE"
    readonly property color emptySlot: dark ? "#56696E" : "#7F9A95"
    readonly property color clothInk: dark ? "#E3EBE9" : "#1F3235"
    readonly property color leaf: dark ? "#4C4C4C" : "#9DB2AD"
    readonly property color lowerLeaf: dark ? "#2A2D2D" : "#F1F5F4"
    readonly property color stripe: dark ? "#3A3D3D" : "#EFF4F3"
    readonly property color faded: dark ? "#ABB6B4" : "#5F6C69"
    readonly property color stream: dark ? "#74C7D8" : "#0F6B80"
    readonly property color streamTint: dark ? "#2B474D" : "#DDEEF1"
    readonly property color streamTrack: dark ? "#456169" : "#B4D3D8"  // empty gauge on the tint
    readonly property color streamFlash: dark ? "#1F4C5A" : "#C8F0F8"  // just done or gained
    readonly property color ember: dark ? "#F4A077" : "#B5481C"
    readonly property color emberHover: dark ? "#FAB592" : "#C4531F"
    readonly property color emberPressed: dark ? "#D98459" : "#8F3612"
    readonly property color emberInk: dark ? "#1C1410" : "#FFFFFF"
    readonly property color fresh: dark ? "#CDB3EE" : "#55357D"      // new since the player last looked
    readonly property color chosen: dark ? "#E3EBE9" : "#1F3235"     // selected
    readonly property color full: dark ? "#AFCB86" : "#4A6B2A"       // at its limit
    readonly property color cost: dark ? "#DCC07A" : "#7A5A10"       // what is taken, or missing for it
    readonly property color costTint: dark ? "#4B4430" : "#F5EDD3"
    readonly property color costFlash: dark ? "#514619" : "#FBE9B0"  // just paid
    readonly property color foe: dark ? "#F095A4" : "#A12B48"        // enemies
    readonly property color night: "#14191C"
    readonly property color nightInk: "#F1F4F3"
    readonly property color nightFaded: "#C9D2D0"

    // Serif for the story, titles and descriptions, sans for the rest. The fonts depend on the language, because a
    // fallback font would mix Japanese and Chinese letterforms.
    readonly property string region: language === "ja" ? "JP" : language === "zh" ? "SC" : ""
    readonly property string placeFont: region ? "Noto Serif CJK " + region : "Noto Serif Display"
    readonly property string headingFont: region ? "Noto Serif CJK " + region : "Noto Serif"
    readonly property string voiceFont: region ? "Noto Sans CJK " + region : "Noto Serif"
    readonly property string textFont: region ? "Noto Sans CJK " + region : "Noto Sans"
    readonly property string numberFont: "Noto Sans"
    readonly property bool italics: !region

    readonly property int placeSize: 25
    readonly property int headingSize: phone ? 17 : 15
    readonly property int voiceSize: phone ? 14 : 13
    readonly property int textSize: phone ? 16 : 13
    readonly property int smallSize: phone ? 14 : 12
    readonly property int noteSize: phone ? 13 : 11

    readonly property int rowHeight: phone ? 40 : 24
    readonly property int folderHeight: phone ? 30 : 22
    readonly property int headingHeight: phone ? 32 : 30
    readonly property int resourceHeight: phone ? 23 : 19
    readonly property int buttonHeight: phone ? 42 : 28
    readonly property int toolHeight: phone ? 40 : 24   // of buttons and fields in a heading,
    readonly property int toolHeading: phone ? 50 : 34  // and of that heading
    readonly property int areaHeight: phone ? 40 : 28
    readonly property int slotSize: phone ? 45 : 32
    readonly property int tooltipWidth: phone ? 322 : 268
    readonly property int gutter: phone ? 24 : 20  // before the text of rows and folders: their marks
    readonly property int column: phone ? 233 : 222
    readonly property int columnGap: phone ? 10 : 12

    // A text without its markup, for screen readers.
    function plain(text) {
        const signs = { "&lt;": "<", "&gt;": ">", "&quot;": '"', "&amp;": "&", "&nbsp;": " " }
        return text.replace(/(<\/?(br|p|div|table|tr|td)\b[^>]*>)+/g, "\n").replace(/<[^>]*>/g, "")
                   .replace(/&[a-z]+;/g, sign => signs[sign] ?? sign)
    }

    // A line's thickness, rounded to whole pixels.
    function line(thickness) {
        return Math.max(1, Math.round(thickness / pixel)) * pixel
    }
}
