pragma Singleton
import QtQuick

// What the pointer or the keyboard focus is on.
QtObject {
    property Item thing
    signal appeared  // something that takes no press for a moment: see ClickGuard.h
    // Phone layout:
    property Item tapped            // what was tapped last
    property bool hasCommands: false  // the strip with the commands for it is shown
    property real commandsTop: 0      // its upper edge
}
