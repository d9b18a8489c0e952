import QtQuick
import QtQuick.Window as W
import Quellmar

// Everything that is shown over the title or the game: dialog boxes, toasts and the tooltip.
Item {
    id: overlay

    property var view
    property point pointer  // of the mouse, or the item with the keyboard focus
    property point tapped   // the last tap outside the tooltip
    readonly property real lowest: height - 74  // above the phone's command strip

    property Item before  // gets the keyboard focus back when the last dialog box closes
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
        model: overlay.view ? overlay.view.windows : null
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
                onClicked: if (mist.row.closable && !mist.isForm) overlay.view.cancel(mist.row.id)
            }
            DialogBox {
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
                    if (mist.isForm) overlay.view.submit(mist.row.id, typedInForm())
                    else overlay.view.confirm(mist.row.id, typed)
                }
                onSwitched: overlay.view.switchForm(mist.row.id)
                onCancelled: overlay.view.cancel(mist.row.id)
            }
        }
    }

    // Toasts, the newest on top; hidden while a dialog box, the intro or a large page is shown. In the game they lie
    // over the page's title, where there is nothing to tap and room for two lines; on the title screen at the bottom.
    Column {
        id: toasts

        readonly property bool overTitle: Theme.phone && overlay.view && overlay.view.tabs !== undefined

        objectName: "toasts"
        visible: pages.count === 0 &&
                 !(overlay.view && overlay.view.tabs && (overlay.view.fixedScreen("intro").open || overlay.view.overlayPage))
        x: overTitle ? (overlay.width - 1050) / 2 + 8 : (overlay.width - width) / 2
        y: overTitle ? 2 : overlay.lowest - height
        spacing: overTitle ? 2 : 4
        Repeater {
            id: lines
            model: overlay.view ? overlay.view.toasts : null
            Box {
                required property var row
                anchors.horizontalCenter: toasts.overTitle ? undefined : parent.horizontalCenter
                width: toasts.overTitle ? 468 : words.width + 28
                height: words.height + (toasts.overTitle ? 4 : 10)
                radius: 4
                color: Theme.night
                border: Theme.dark ? "#828282" : Theme.night
                opacity: row.fading ? 0 : 1
                Behavior on opacity { enabled: !Theme.still; NumberAnimation { duration: 500 } }
                Label {
                    id: words
                    x: 14
                    y: toasts.overTitle ? 2 : 5
                    width: Math.min(toasts.overTitle ? 440 : 532, implicitWidth)
                    horizontalAlignment: toasts.overTitle ? Text.AlignLeft : Text.AlignHCenter
                    wrapMode: toasts.overTitle && lines.count > 1 ? Text.NoWrap : Text.Wrap
                    maximumLineCount: toasts.overTitle ? 2 : 5
                    fontSizeMode: wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.FixedSize
                    minimumPixelSize: 10
                    text: row.text
                    font.family: Theme.voiceFont
                    font.pixelSize: Theme.voiceSize
                    color: row.aside ? Theme.nightFaded : Theme.nightInk
                }
                // A PointHandler, so that the tap also reaches what is below.
                PointHandler { onActiveChanged: if (active) Qt.callLater(overlay.view.dismiss, row.id) }
            }
        }
    }

    Tooltip {
        id: tip

        // On the PC beside the pointer, towards the middle of the window, and beside the column of the row that it
        // explains. On the phone in the middle, clear of the toasts and of what was tapped; a tap on it closes it.
        readonly property point at: overlay.pointer
        readonly property bool toLeft: at.x > overlay.width / 2
        readonly property bool above: toLeft ? at.y > overlay.height / 2 : at.y >= overlay.height / 2

        function beside(pointer, thing) {
            const near = toLeft ? pointer - wide - 30 : pointer + 30
            if (!thing) return near
            const start = thing.mapToItem(overlay, 0, 0).x
            const clear = toLeft ? Math.min(near, start + Theme.gutter - 2 - wide)  // up to the text
                                 : Math.max(near, start + thing.width + 2)
            return clear >= 0 && clear + wide <= overlay.width ? clear : near
        }

        objectName: "tooltip"
        about: overlay.view ? overlay.view.tip : null
        // A tooltip can't be scrolled, so it shrinks when it is higher than the window, and a little when it would
        // cover the row that it explains.
        readonly property real clearOfRow: Math.max(0.88, (Math.max(at.y, overlay.height - at.y) - 16) / height)
        scale: Math.min(1, Theme.phone ? overlay.lowest / height : Math.min(clearOfRow, overlay.height / height))
        transformOrigin: Item.TopLeft
        readonly property real wide: width * scale
        readonly property real high: height * scale

        readonly property real lowest: (toasts.overTitle ? overlay.lowest : toasts.y) - high - 6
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
        x: Math.max(0, Math.min(overlay.width - wide, Theme.phone ? onThePhone.x : beside(at.x, Pointed.thing)))
        y: Math.max(0, Math.min(overlay.height - high, Theme.phone ? onThePhone.y : above ? at.y - high - 40 : at.y + 40))

        MouseArea { enabled: Theme.phone && !(tip.about && tip.about.passing); anchors.fill: parent; onClicked: overlay.view.hideTip() }
    }
}
