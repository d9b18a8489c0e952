import QtQuick

// Keeps the Tab key on a page that is laid over others: one fence before its first item and one after the
// last. Whoever runs into one comes out at the other.
Item {
    required property Item page
    required property Item end     // the other fence
    property bool forward: false   // this is the last one

    activeFocusOnTab: true
    onActiveFocusChanged: {
        if (activeFocus) end.nextItemInFocusChain(forward)
                            .forceActiveFocus(forward ? Qt.TabFocusReason : Qt.BacktabFocusReason)
    }
}
