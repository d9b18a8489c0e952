import QtQuick
import Quellmar

// A list of awards or titles, each with a button.
RowView {
    id: view

    required property var screen

    model: screen.rows
    delegate: AwardRow {
        required property var row
        required property int index

        objectName: "award" + row.id
        width: view.width - (view.contentHeight > view.height ? 10 : 0)
        stop: view.focusPolicy(index)
        buttonName: "take" + row.id
        text: row.name
        note: row.note
        words: row.words
        buttonText: row.button
        progress: row.progress
        head: row.head
        striped: !row.head && index % 2 === 0
        fresh: row.fresh
        blocked: row.blocked
        running: row.running
        cleared: row.cleared
        selected: view.screen.selected === row.id
        onClicked: if (Theme.phone && !row.head) view.screen.tap(row.id)
        onTaken: view.screen.take(row.id)
        onPointedChanged: view.screen.point(row.id, pointed)
    }
}
