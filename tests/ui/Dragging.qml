import QtQuick
import Quellmar
import "qrc:/ui"

// Ten rows to be put into another order, of which five can be seen.
ListView {
    id: list

    property int changes: 0

    objectName: "list"
    clip: true
    interactive: false
    model: ListModel { Component.onCompleted: { for (const name of "abcdefghij") append({ name: name }) } }
    delegate: Item {
        id: row
        required property int index
        required property string name
        width: list.width
        height: list.height / 5
        Label { x: 60; height: parent.height; text: row.name }
        Grip {
            objectName: row.name
            width: 40
            height: parent.height
            index: row.index
            onMoved: step => { list.model.move(row.index, row.index + step, 1); ++list.changes }
        }
    }
    function names() { let all = ""; for (let i = 0; i < count; ++i) all += model.get(i).name; return all }
}
