import QtQuick

// Keeps the Tab key inside a page that lies over others. One stands before the page's first item and one after
// the last; when the focus reaches one, it continues from the other.
Item {
    required property Item page
    required property Item end     // the other trap
    property bool forward: false   // true for the trap after the last item

    activeFocusOnTab: true
    onActiveFocusChanged: {
        if (activeFocus) end.nextItemInFocusChain(forward)
                            .forceActiveFocus(forward ? Qt.TabFocusReason : Qt.BacktabFocusReason)
    }
}
