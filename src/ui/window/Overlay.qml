import QtQuick
import Quellmar

// Everything that is shown over the title or the game: dialog boxes, toasts and the tooltip.
Item {
    id: overlay

    property var view
    property point pointer  // of the mouse, or the item with the keyboard focus
    property point tapped   // the last tap outside the tooltip
    readonly property real lowest: (Pointed.hasCommands ? Pointed.commandsTop : height - 64) - 10  // above the phone's command strip

    property Item dialog  // the uppermost, if any
    function findDialog() { dialog = pages.itemAt(pages.count - 1)?.page ?? null }

    PointHandler {
        onActiveChanged: {
            if (active && !(tip.takesTaps && tip.contains(tip.mapFromItem(overlay, point.position))))
                overlay.tapped = point.position
        }
    }

    Repeater {
        id: pages
        model: overlay.view ? overlay.view.windows : null
        onItemAdded: (index, item) => {
            overlay.findDialog()
            if (!item.row.tells) Pointed.appeared()
        }
        onItemRemoved: Qt.callLater(overlay.findDialog)
        Rectangle {
            id: mist

            required property var row
            required property int index
            readonly property alias page: page

            anchors.fill: parent
            color: Qt.rgba(Theme.cloth.r, Theme.cloth.g, Theme.cloth.b, 0.22)
            opacity: Theme.still ? 1 : 0
            Component.onCompleted: opacity = 1
            Behavior on opacity { NumberAnimation { duration: 120 } }

            Shield {
                takesDoubleClicks: false  // the one that opened the question would close it again
                onClicked: if (mist.row.closesBeside) overlay.view.cancel(mist.row.id)
            }
            DialogBox {
                id: page
                anchors.centerIn: parent
                width: Math.min(mist.row.width * (Theme.phone ? 1.2 : 1), parent.width - 32)
                longest: parent.height - 220
                row: mist.row
                onConfirmed: {
                    if (row.fields.length > 0) overlay.view.submit(mist.row.id, typedInForm())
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
        spacing: overTitle ? 0 : 4
        Repeater {
            id: lines
            model: overlay.view ? overlay.view.toasts : null
            Box {
                required property var row
                // One covers the whole title, two the description too.
                readonly property int least: !toasts.overTitle ? 0 : lines.count === 1 ? 30 : 26
                anchors.horizontalCenter: toasts.overTitle ? undefined : parent.horizontalCenter
                width: toasts.overTitle ? 482 : words.width + 28
                height: Math.max(least, words.height + (toasts.overTitle ? 4 : 10))
                radius: 4
                color: Theme.night
                border: Theme.dark ? "#828282" : Theme.night
                opacity: row.fading ? 0 : 1
                Behavior on opacity { enabled: !Theme.still; NumberAnimation { duration: 500 } }
                Voice {
                    id: words
                    x: 14
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(toasts.overTitle ? 440 : 532, implicitWidth)
                    horizontalAlignment: toasts.overTitle ? Text.AlignLeft : Text.AlignHCenter
                    wrapMode: toasts.overTitle && lines.count > 1 ? Text.NoWrap : Text.Wrap
                    maximumLineCount: toasts.overTitle ? 2 : 5
                    fontSizeMode: wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.FixedSize
                    minimumPixelSize: 10
                    text: row.text
                    color: row.aside ? Theme.nightFaded : Theme.nightInk
                }
                // A PointHandler, so that the tap also reaches what is below.
                PointHandler { onActiveChanged: if (active) Qt.callLater(overlay.view.dismiss, row.id) }
            }
        }
    }

    Tooltip {
        id: tip

        // On the PC near the pointer, towards the middle of the window, and never on the row that it explains: beside the
        // row if there is room, or else above or below it. On the phone in the middle, or where it is clear of the selected
        // row and the toasts; a tap on it closes it.

        // The place of the row to which the thing belongs, without the marks before the row's text. It moves with the row.
        function rowOf(thing) {
            let row = thing
            for (let item = thing.parent; item && thing.rowId >= 0; item = item.parent)
                if (item.rowId === thing.rowId && item.screen === thing.screen) row = item
            const marks = row.label ? row.label.x : 0
            let x = marks, y = 0
            for (let item = row; item && item !== overlay.parent; item = item.parent) {
                x += item.x
                y += item.y
            }
            return Qt.rect(x, y, row.width - marks, row.height)
        }
        readonly property Item thing: !Theme.phone ? Pointed.thing : Pointed.tapped?.selected ? Pointed.tapped : null
        readonly property rect row: thing ? rowOf(thing)
                                  : Theme.phone ? Qt.rect(overlay.tapped.x - 22, overlay.tapped.y - 22, 44, 44)  // a finger rests there
                                                : Qt.rect(overlay.pointer.x, overlay.pointer.y, 0, 0)
        // The pointer may be elsewhere, when the keyboard focus is on the row.
        readonly property point at: Qt.point(Math.max(row.left, Math.min(row.right, overlay.pointer.x)),
                                             Math.max(row.top, Math.min(row.bottom, overlay.pointer.y)))
        readonly property bool toLeft: Theme.phone ? row.left > overlay.width - row.right : at.x > overlay.width / 2
        readonly property bool above: toLeft ? at.y > overlay.height / 2 : at.y >= overlay.height / 2
        readonly property bool isBeside: toLeft ? row.left - 2 >= columnWidth : row.right + 2 + columnWidth <= overlay.width
        readonly property real near: toLeft ? at.x - wide - 30 : at.x + 30
        readonly property real beside: toLeft ? Math.min(near, row.left - 2 - wide) : Math.max(near, row.right + 2)
        readonly property real level: above ? Math.min(at.y - 40, isBeside ? at.y : row.top - 4) - high
                                            : Math.max(at.y + 40, isBeside ? at.y : row.bottom + 4)

        objectName: "tooltip"
        readonly property bool takesTaps: Theme.phone && visible && about !== null && !about.passing
        about: overlay.view ? overlay.view.tip : null
        // It can't be scrolled. On the phone it rather shrinks a little than takes another column.
        readonly property real free: isBeside ? (Theme.phone ? overlay.lowest : overlay.height)
                                   : Theme.phone ? Math.max(Math.min(row.top, overlay.lowest), overlay.lowest - row.bottom) - 4
                                                 : Math.max(overlay.height / 3, above ? row.top - 4 : overlay.height - row.bottom - 4)
        readonly property real widest: !Theme.phone ? Infinity
                                     : isBeside ? Math.max(row.left, overlay.width - row.right) - 4 : overlay.width
        room: Theme.phone ? free * 1.15 : free
        scale: Math.min(1, free / height, widest / width)
        transformOrigin: Item.TopLeft
        readonly property real wide: width * scale
        readonly property real high: height * scale

        readonly property real lowest: (toasts.overTitle ? overlay.lowest : toasts.y) - high
        readonly property point middle: Qt.point((overlay.width - wide) / 2, Math.min((overlay.height - high) / 2, lowest - 6))
        readonly property bool inTheWay: row.right > middle.x && row.left < middle.x + wide &&
                                         row.bottom > middle.y && row.top < middle.y + high
        readonly property point onThePhone: !inTheWay ? middle
                                          : row.bottom + 3 <= lowest ? Qt.point(middle.x, row.bottom + 4)
                                          : row.top - 3 >= high ? Qt.point(middle.x, row.top - 4 - high)
                                          : Qt.point(toLeft ? row.left - 4 - wide : row.right + 4, middle.y)
        x: Math.max(0, Math.min(overlay.width - wide, Theme.phone ? onThePhone.x : isBeside ? beside : near))
        y: Math.max(0, Math.min(overlay.height - high, Theme.phone ? onThePhone.y : level))

        MouseArea { enabled: tip.takesTaps; anchors.fill: parent; onClicked: overlay.view.hideTip() }
    }
}
