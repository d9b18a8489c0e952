import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    RowView {
        id: people
        width: Theme.phone ? 200 : 170
        height: parent.height
        model: page.screen.people
        delegate: ListRow {
            required property var row
            required property int index
            focusPolicy: people.focusPolicy(index)
            width: people.width - 10
            text: row.name
            striped: index % 2 === 0
            blocked: row.blocked
            selected: row.id === page.screen.person
            onClicked: page.screen.remember(row.id)
        }
    }
    Rule { standing: true; x: people.width + 10; height: parent.height }
    Heading {
        id: heading
        visible: text
        x: people.width + 22
        width: parent.width - x
        icon: "story"
        text: page.screen.personName
        onTextChanged: Qt.callLater(memories.positionViewAtBeginning)
    }
    RowView {
        id: memories
        objectName: "memories"
        x: heading.x
        y: heading.height + 4
        width: heading.width
        height: parent.height - y
        model: page.screen.memories
        delegate: Pressable {
            id: memory
            required property var row
            required property int index
            width: memories.width - 10
            implicitHeight: words.y + words.height + 8
            text: row.name
            focusPolicy: memories.focusPolicy(index)
            screen: page.screen
            rowId: row.id
            Label { x: 2; y: 4; width: parent.width - x; height: 20; text: memory.text; font.bold: true }
            Prose { id: words; x: 2; y: 25; width: parent.width - x; text: memory.row.words }
            Rule { y: parent.height - height; width: parent.width }
            RowFrame { focused: memory.visualFocus }
        }
    }
    Hint { visible: memories.count === 0; under: memories; text: Say.word("noMemoriesYet") }
}
