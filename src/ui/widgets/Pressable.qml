import QtQuick
import QtQuick.Templates as T
import Quellmar

// The base of everything that can be clicked, tapped or reached by the Tab key. It says what it is, and the screen
// has its tooltip, what a click does, and its commands in the phone layout:
//
//   Button { screen: page.screen; part: page.screen.ids.NewQuests }
//
// Touch never sets `hovered`.
T.AbstractButton {
    property var screen: null
    property int rowId: -1  // the row of the screen that it is in, if any
    property int part: 0    // what it is there; 0: the row or the page itself
    property bool pointed: hovered || visualFocus
    // By a tap in the phone layout: the tooltip and the strip of commands are about it.
    property bool selected: screen?.selected === rowId && screen.selectedPart === part

    function report() { if (screen) screen.point(rowId, part, pointed) }
    function act() { if (screen) screen.tap(rowId, part) }
    function rest(held) { if (screen) screen.hold(rowId, part, held) }

    onPointedChanged: {
        if (pointed) Pointed.thing = this
        else if (Pointed.thing === this) Pointed.thing = null
        report()
    }
    Component.onDestruction: pointed = false  // the pointer won't leave it any more
    onPressedChanged: if (Theme.phone) rest(pressed)
    onClicked: {
        if (screen) Pointed.tapped = this
        act()
    }
    onToggled: toggle()  // back: only the screen changes `checked`
    focusPolicy: Qt.TabFocus
    hoverEnabled: true

    Loader {
        active: selected
        z: 1  // above its buttons
        anchors.fill: parent
        sourceComponent: RowFrame { selected: true }
    }
}
