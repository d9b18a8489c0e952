import QtQuick
import Quellmar

// Shows a value as a knob on a line; it can't be dragged.
Item {
    id: slider

    property real value: 0
    property real knob: 16
    property color color: Theme.whiteGray
    property color outline: Theme.blackGray

    implicitWidth: 112
    implicitHeight: knob

    Rule { anchors.verticalCenter: parent.verticalCenter; width: parent.width; thickness: 2 }
    Rule {
        anchors.verticalCenter: parent.verticalCenter
        width: knobBox.x
        thickness: 2
        color: Theme.blackGray
    }
    Box {
        id: knobBox
        x: (parent.width - width) * Math.max(0, Math.min(1, slider.value))
        width: slider.knob
        height: slider.knob
        radius: width / 2
        line: 1.4
        color: slider.color
        border: slider.outline
    }
}
