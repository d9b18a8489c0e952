pragma Singleton
import QtQuick

// What the pointer or the keyboard focus is on.
QtObject {
    property Item thing
}
