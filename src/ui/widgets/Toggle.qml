import QtQuick
import Quellmar

// An on/off switch.
Pressable {
    id: toggle

    property bool blocked: !enabled

    checkable: true
    implicitWidth: 32 + (text ? 8 + label.implicitWidth : 0)
    implicitHeight: Theme.phone ? 40 : 20
    Accessible.role: Accessible.CheckBox

    Box {
        id: track
        width: 32
        height: 18
        radius: 9
        anchors.verticalCenter: parent.verticalCenter
        color: toggle.blocked ? "transparent" : toggle.checked ? Theme.generalBlack : Theme.generalWhite
        border: toggle.blocked ? Theme.grayToBlack : Theme.blackGray

        Box {
            x: toggle.checked ? 17 : 3
            y: 3
            width: 12
            height: 12
            radius: 6
            color: toggle.blocked ? Theme.grayToBlack : toggle.checked ? Theme.generalWhite : Theme.blackGray
            Behavior on x {
                enabled: !Theme.still
                NumberAnimation { duration: 100 }
            }
        }
        FocusRing { visible: toggle.visualFocus; radius: 12 }
    }
    Label {
        id: label
        x: 40
        width: parent.width - x
        height: parent.height
        text: toggle.text
        color: toggle.blocked ? Theme.faded : Theme.generalBlack
    }
}
