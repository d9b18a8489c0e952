import QtQuick
import QtQuick.Templates as T
import Quellmar

// The base of everything that can be clicked, tapped or reached by the Tab key. Touch never sets `hovered`.
T.AbstractButton {
    property bool pointed: hovered || visualFocus

    focusPolicy: Qt.TabFocus
    hoverEnabled: !Theme.phone
}
