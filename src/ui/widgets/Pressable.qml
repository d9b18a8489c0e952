import QtQuick
import QtQuick.Templates as T
import Quellmar

// The base of everything that can be clicked, tapped or reached by the Tab key. Touch never sets `hovered`.
T.AbstractButton {
    property bool pointed: hovered || visualFocus

    onPointedChanged: {
        if (pointed) Pointed.thing = this
        else if (Pointed.thing === this) Pointed.thing = null
    }
    focusPolicy: Qt.TabFocus
    hoverEnabled: !Theme.phone
}
