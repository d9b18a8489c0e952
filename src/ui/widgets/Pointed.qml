pragma Singleton
import QtQuick

// What the pointer or the keyboard focus is on.
QtObject {
    property Item thing
    signal clicked(Item thing, point place)  // before the click does anything
    signal scrolled             // by the mouse wheel
    // Phone layout:
    property Item tapped            // what was tapped last
    property bool hasCommands: false  // the strip with the commands for it is shown
    property real commandsTop: 0      // its upper edge
}
