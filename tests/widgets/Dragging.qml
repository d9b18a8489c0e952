import QtQuick
import Quellmar

// Ten rows to be put into another order, of which five can be seen, and a strip to wipe over.
Item {
    property int changes: 0
    property string lastSwipe

    function names() { let all = ""; for (let i = 0; i < list.count; ++i) all += list.model.get(i).name; return all }

    ScrollList {
        id: list
        width: parent.width - 100
        height: parent.height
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
                onMoved: step => { list.model.move(row.index, row.index + step, 1); ++changes }
            }
        }
    }
    SwipeArea {
        anchors { left: list.right; right: parent.right; top: parent.top; bottom: parent.bottom }
        onSwiped: (direction, distance) => lastSwipe = direction + " " + Math.round(distance)
    }
}
