import QtQuick
import Quellmar

// In a heading: its tooltip sums up the effects of what stands below.
LabeledValue {
    objectName: "effects"
    anchors.verticalCenter: parent.verticalCenter
    Icon { size: 14; name: "queue"; color: Theme.faded; anchors.verticalCenter: parent.verticalCenter }
}
