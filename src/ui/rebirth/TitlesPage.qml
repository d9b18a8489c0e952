import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: Say.name("OtherKind.Title_List")

    Heading {
        id: heading
        icon: "awards"
        text: page.screen.note
        HelpMark { screen: page.screen; section: "title" }
    }
    LineList {
        y: heading.height + 2
        screen: page.screen
        delegate: AwardRow {}
    }
}
