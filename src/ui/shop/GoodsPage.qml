import QtQuick
import Quellmar

// A page of the shop: a row for each item, with a button that buys or uses it.
Item {
    id: page

    required property var screen
    readonly property real bar: view.contentHeight > view.height ? 8 : 0

    Heading {
        id: heading
        width: parent.width
        icon: "shop"
        text: page.screen.title
        count: page.screen.note
        Item {
            width: (Theme.phone ? 160 : 164) + page.bar
            height: parent.height
            Caption { width: Theme.phone ? 76 : 60; horizontalAlignment: Text.AlignRight; text: page.screen.countName }
            Caption {
                x: parent.width - page.bar - (Theme.phone ? 10 : 4) - width
                width: Theme.phone ? implicitWidth : 84
                horizontalAlignment: Text.AlignHCenter
                text: page.screen.priceName
            }
        }
    }
    RowView {
        id: view
        y: heading.height + 2
        width: parent.width
        height: parent.height - y
        model: page.screen.rows
        delegate: GoodsRow {
            required property var row
            required property int index

            objectName: Theme.phone ? "goods" + row.id : ""
            width: view.width - page.bar
            stop: view.focusPolicy(index)
            buttonName: "goods" + row.id
            text: row.name
            words: row.words
            count: row.count
            price: row.price
            head: row.head
            striped: !row.head && index % 2 === 0
            fresh: row.fresh
            blocked: row.blocked
            running: row.running
            cleared: row.cleared
            repeats: row.repeats
            selected: !row.head && page.screen.selected === row.id  // a heading may have the id of "nothing"
            onClicked: if (Theme.phone) page.screen.tap(row.id)
            onBought: page.screen.tap(row.id)
            onPointedChanged: page.screen.point(row.id, pointed)
        }
    }
}
