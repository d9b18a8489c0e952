import QtQuick
import QtQuick.Templates as T
import QtQuick.Window as W
import Quellmar

// A combo box.
T.ComboBox {
    id: dropdown

    implicitWidth: 150
    implicitHeight: Theme.buttonHeight
    font.pixelSize: Theme.textSize
    focusPolicy: Qt.TabFocus
    hoverEnabled: !Theme.phone
    // While the list is open, no key acts behind it.
    Keys.priority: Keys.AfterItem
    Keys.onPressed: event => event.accepted = popup.visible
    Accessible.name: displayText

    background: Box {
        radius: 3
        color: !dropdown.enabled ? "transparent" : dropdown.hovered ? Theme.stripe : Theme.generalWhite
        border: dropdown.enabled ? Theme.blackGray : Theme.grayToBlack
        FocusRing { visible: dropdown.visualFocus }
    }
    contentItem: Label {
        leftPadding: 9
        rightPadding: 26
        text: dropdown.displayText
        font: dropdown.font
        color: dropdown.enabled ? Theme.generalBlack : Theme.faded
    }
    indicator: Icon {
        x: dropdown.width - width - 8
        size: 12
        line: 2.3
        name: "down"
        color: dropdown.enabled ? Theme.generalBlack : Theme.faded
        anchors.verticalCenter: parent.verticalCenter
    }
    delegate: T.ItemDelegate {
        id: option

        required property var model
        required property int index
        readonly property bool chosen: dropdown.currentIndex === index

        width: ListView.view.width
        height: Theme.rowHeight
        text: model[dropdown.textRole] ?? model.modelData
        highlighted: dropdown.highlightedIndex === index
        Ground {
            color: option.highlighted ? Theme.stripe : Theme.generalWhite
        }
        Label {
            x: 9
            width: parent.width - 34
            height: parent.height
            text: option.text
            font.pixelSize: dropdown.font.pixelSize
            font.bold: option.chosen
        }
        Icon {
            visible: option.chosen
            x: parent.width - 21
            size: 12
            line: 2.2
            name: "check"
            color: Theme.generalBlack
            anchors.verticalCenter: parent.verticalCenter
        }
    }
    popup: T.Popup {
        // It opens to where it fits, or to the larger side. Qt would turn it by a height that is zoomed twice.
        property real room
        property bool upwards
        readonly property real wanted: Math.min(dropdown.count, 10) * Theme.rowHeight + 4
        function findRoom() {
            const top = dropdown.mapToItem(null, 0, 0).y / Theme.zoom
            const above = top - 4, below = dropdown.W.Window.height / Theme.zoom - top - dropdown.height - 4
            upwards = wanted > below && above > below
            room = upwards ? above : below
        }

        y: upwards ? -height - 1 : dropdown.height + 1
        width: dropdown.width
        scale: Theme.zoom
        transformOrigin: T.Popup.TopLeft
        height: Math.min(wanted, room)
        padding: 2
        modal: true  // the click that closes it does nothing else
        dim: false
        closePolicy: T.Popup.CloseOnPressOutside  // the box itself hears the keys
        onAboutToShow: {
            findRoom()
            if (!dropdown.activeFocus) dropdown.forceActiveFocus(Qt.PopupFocusReason)
        }
        onClosed: if (!dropdown.visualFocus) dropdown.focus = false
        background: Box { radius: 3; color: Theme.generalWhite; border: Theme.blackGray }
        contentItem: ListView {
            id: list
            clip: true
            model: dropdown.delegateModel
            currentIndex: dropdown.highlightedIndex
            boundsBehavior: Flickable.StopAtBounds
            rebound: Transition {}  // at its end it takes the next tap at once
        }
    }
}
