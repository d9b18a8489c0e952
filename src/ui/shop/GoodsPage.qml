import QtQuick
import Quellmar

// A page of the shop: a row for each item, with a button that buys or uses it.
Item {
    id: page

    required property var screen

    Heading {
        id: heading
        icon: "shop"
        text: page.screen.title
        count: page.screen.note
        Item {
            width: Theme.phone ? 160 : 164
            height: parent.height
            Caption { width: Theme.phone ? 76 : 60; horizontalAlignment: Text.AlignRight; text: page.screen.countName }
            Caption {
                x: parent.width - (Theme.phone ? 10 : 4) - width
                width: Theme.phone ? implicitWidth : 84
                horizontalAlignment: Text.AlignHCenter
                text: page.screen.priceName
            }
        }
    }
    LineList {
        y: heading.height + 2
        screen: page.screen
        delegate: GoodsRow {}
    }
}
