import QtQuick
import QtQuick.Templates as T
import Quellmar

// Whatever can be clicked, tapped or reached by the Tab key. A finger points at nothing.
T.AbstractButton {
    property bool pointed: hovered || visualFocus

    focusPolicy: Qt.TabFocus
    hoverEnabled: !Theme.phone
}
