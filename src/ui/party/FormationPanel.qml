import QtQuick
import Quellmar

// The current formation and its time left, for a heading. A click opens the list: a click on a formation
// selects it, the switch lets it be selected automatically.
Pressable {
    id: panel

    required screen

    objectName: "formation"
    visible: screen.shown
    y: Theme.phone ? -6 : 0
    width: visible ? (Theme.phone ? 230 : 196) : 0
    height: Theme.phone ? 34 : 22
    text: screen.name
    Accessible.name: `${Say.name("ElementKind.formation")}: ${screen.name}, ${screen.time}`

    Label {
        width: time.x - 8
        height: parent.height
        horizontalAlignment: Text.AlignRight
        text: panel.screen.name
    }
    Label {
        id: time
        x: mark.x - width - 4
        width: Theme.phone ? 42 : 34
        height: parent.height
        horizontalAlignment: Text.AlignRight
        text: panel.screen.time
        font.family: Theme.region ? Theme.textFont : Theme.numberFont
    }
    Icon {
        id: mark
        x: parent.width - width - 3
        size: 12
        line: 2.2
        name: panel.screen.open ? "up" : "down"
        color: Theme.generalBlack
        anchors.verticalCenter: parent.verticalCenter
    }
    Gauge {
        visible: panel.screen.left > 0
        y: parent.height - height
        x: parent.width - width
        width: time.width + mark.width + 10
        height: Theme.phone ? 3 : 2
        value: panel.screen.left
    }
    FocusRing { visible: panel.visualFocus; anchors.margins: -1; radius: 3 }

    Item {  // all around: a click there closes the list and does nothing else
        visible: panel.screen.open
        x: -2000
        y: -2000
        width: 4000
        height: 4000
        Shield {
            takesDoubleClicks: false  // the one that opened the list would close it again
            onClicked: panel.screen.tap(-1)
        }
    }
    Box {
        visible: panel.screen.open
        x: parent.width - width
        y: parent.height + (Theme.phone ? 8 : 9)
        width: Theme.phone ? 354 : 340
        height: list.height + 6
        radius: 3
        color: Theme.generalWhite
        border: Theme.blackGray

        Shield {}
        Column {
            id: list
            x: 3
            y: 3
            width: parent.width - 6
            Repeater {
                model: panel.screen.rows
                ListRow {
                    id: formation

                    required property var row
                    required property int index

                    objectName: "formation" + row.id
                    width: list.width
                    text: row.name
                    striped: index % 2 === 0
                    running: row.current
                    blocked: !row.ready && !row.current
                    room: width - rest.x
                    screen: panel.screen
                    rowId: row.id

                    Aside {
                        id: rest
                        x: itself.x - width - 14
                        width: Theme.phone ? 70 : 56
                        height: parent.height
                        horizontalAlignment: Text.AlignRight
                        text: formation.row.time
                    }
                    Gauge {
                        visible: formation.row.rest > 0
                        x: rest.x
                        y: parent.height - height - 2
                        width: rest.width
                        height: 2
                        value: formation.row.rest
                        color: Theme.faded
                    }
                    Toggle {
                        id: itself
                        objectName: "itself" + formation.row.id
                        x: parent.width - width - 6
                        width: implicitWidth
                        text: Say.name("OtherKind.Automation")
                        checked: formation.row.automatic
                        anchors.verticalCenter: parent.verticalCenter
                        Accessible.name: `${formation.text}: ${text}`
                        onClicked: panel.screen.setAutomatic(formation.row.id, !checked)
                    }
                }
            }
        }
    }
}
