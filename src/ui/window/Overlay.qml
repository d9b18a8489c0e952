import QtQuick
import QtQuick.Window as W
import Quellmar

// What lies over the book: the one tooltip, and the pages that ask or tell something.
Item {
    id: overlay

    property var stage
    property point pointer  // where the player points
    property point tapped   // where he tapped last, but for the tooltip itself
    readonly property real lowest: height - 74  // above the phone's commands

    // Where the keyboard was before the first of the pages, and goes back to after the last
    property Item before
    property bool byKeys

    function focusPage() {
        const top = pages.itemAt(pages.count - 1)
        if (top) {
            if (!before) {
                before = W.Window.activeFocusItem
                byKeys = before !== null && before.visualFocus === true
            }
            top.page.forceActiveFocus()
        } else if (before) {
            before.forceActiveFocus(byKeys ? Qt.TabFocusReason : Qt.OtherFocusReason)
            before = null
        }
    }

    PointHandler {
        onActiveChanged: {
            if (active && !(tip.visible && tip.contains(tip.mapFromItem(overlay, point.position))))
                overlay.tapped = point.position
        }
    }

    Repeater {
        id: pages
        model: overlay.stage ? overlay.stage.windows : null
        onItemAdded: overlay.focusPage()
        onItemRemoved: Qt.callLater(overlay.focusPage)
        Rectangle {
            id: mist

            required property var row
            required property int index
            readonly property alias page: page
            readonly property bool isForm: row.fields.length > 0

            anchors.fill: parent
            color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
            opacity: Theme.still ? 1 : 0
            Component.onCompleted: opacity = 1
            Behavior on opacity { NumberAnimation { duration: 120 } }

            MouseArea {
                anchors.fill: parent
                hoverEnabled: true
                onWheel: {}
                onClicked: if (mist.row.closable && !mist.isForm) overlay.stage.cancel(mist.row.id)
            }
            LoosePage {
                id: page
                anchors.centerIn: parent
                width: Math.min(mist.row.width * (Theme.phone ? 1.2 : 1), parent.width - 32)
                longest: parent.height - 220
                title: mist.row.title
                text: mist.row.text
                textSize: mist.row.story ? 19 : 14
                confirmText: mist.row.processing ? "" : mist.row.confirmText
                cancelText: mist.row.cancelText
                closable: mist.row.closable
                tells: mist.row.tells
                canConfirm: mist.row.canConfirm
                fields: mist.row.fields
                switchText: mist.row.switchText
                result: mist.row.result
                asksText: mist.row.asksText
                present: mist.row.present
                onConfirmed: {
                    if (mist.isForm) overlay.stage.submit(mist.row.id, typedInForm())
                    else overlay.stage.confirm(mist.row.id, typed)
                }
                onSwitched: overlay.stage.switchForm(mist.row.id)
                onCancelled: overlay.stage.cancel(mist.row.id)
            }
        }
    }

    // Notes that pass by, the newest on top. They keep quiet while something else has to be read. On the phone they
    // lie over the place's name, where nothing is operated; on the title at the foot.
    Column {
        id: notes

        readonly property bool overName: Theme.phone && overlay.stage && overlay.stage.ribbons !== undefined

        objectName: "passingNotes"
        visible: pages.count === 0 && !(overlay.stage && (overlay.stage.closed || overlay.stage.monologue))
        x: overName ? (overlay.width - 1050) / 2 + 8 : (overlay.width - width) / 2
        y: overName ? 2 : overlay.lowest - height
        spacing: overName ? 2 : 4
        Repeater {
            model: overlay.stage ? overlay.stage.passingNotes : null
            Box {
                required property var row
                anchors.horizontalCenter: notes.overName ? undefined : parent.horizontalCenter
                width: notes.overName ? 468 : words.width + 28
                height: words.height + (notes.overName ? 4 : 10)
                radius: 4
                color: Theme.night
                opacity: row.fading ? 0 : 1
                Behavior on opacity { enabled: !Theme.still; NumberAnimation { duration: 500 } }
                Label {
                    id: words
                    x: 14
                    y: notes.overName ? 2 : 5
                    width: Math.min(notes.overName ? 440 : 532, implicitWidth)
                    horizontalAlignment: notes.overName ? Text.AlignLeft : Text.AlignHCenter
                    wrapMode: Text.Wrap
                    elide: Text.ElideNone
                    text: row.text
                    font.family: Theme.voiceFont
                    font.pixelSize: Theme.voiceSize
                    color: Theme.nightInk
                }
                // What is beneath it gets the tap all the same.
                PointHandler { onActiveChanged: if (active) Qt.callLater(overlay.stage.dismiss, row.id) }
            }
        }
    }

    Tooltip {
        id: tip

        // Beside the pointer, on the side of the middle; on the phone in the middle, but clear of the notes and of
        // what was tapped. It may lie on what the player wants next: a tap puts it away.
        readonly property point at: overlay.pointer
        readonly property bool toLeft: at.x > overlay.width / 2
        readonly property bool above: toLeft ? at.y > overlay.height / 2 : at.y >= overlay.height / 2

        objectName: "tooltip"
        about: overlay.stage ? overlay.stage.tip : null
        // What is longer than the window is set smaller: nobody can scroll a tooltip.
        scale: Math.min(1, (Theme.phone ? overlay.lowest : overlay.height) / height)
        transformOrigin: Item.TopLeft
        readonly property real wide: width * scale
        readonly property real high: height * scale

        readonly property real lowest: (notes.overName ? overlay.lowest : notes.y) - high - 6
        readonly property real middle: Math.min((overlay.height - high) / 2, lowest)
        readonly property point tap: overlay.tapped
        readonly property bool inTheWay: Math.abs(tap.x - overlay.width / 2) < wide / 2 &&
                                         tap.y > middle - 26 && tap.y < middle + high + 26
        readonly property bool fitsBelow: tap.y + 26 <= lowest
        readonly property bool fitsAbove: tap.y - 26 >= high
        readonly property point onThePhone: !inTheWay ? Qt.point((overlay.width - wide) / 2, middle)
                                          : fitsBelow ? Qt.point((overlay.width - wide) / 2, tap.y + 26)
                                          : fitsAbove ? Qt.point((overlay.width - wide) / 2, tap.y - 26 - high)
                                          : Qt.point(tap.x < overlay.width / 2 ? tap.x + 26 : tap.x - 26 - wide, middle)
        x: Math.max(0, Math.min(overlay.width - wide, Theme.phone ? onThePhone.x : toLeft ? at.x - wide - 30 : at.x + 30))
        y: Math.max(0, Math.min(overlay.height - high, Theme.phone ? onThePhone.y : above ? at.y - high - 40 : at.y + 40))

        MouseArea { enabled: Theme.phone; anchors.fill: parent; onClicked: overlay.stage.hideTip() }
    }
}
