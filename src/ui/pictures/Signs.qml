import QtQuick
import Quellmar

// Elements and extra effects, by the names of their icons.
Row {
    id: signs

    property var names: []

    spacing: 3
    Repeater {
        model: signs.names
        Icon {
            required property string modelData
            size: Theme.phone ? 15 : 13
            line: 1.7
            name: modelData
            color: Theme.faded
        }
    }
}
