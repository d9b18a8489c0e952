import QtQuick
import Quellmar

OverlayPage {
    id: page

    required property var screen

    title: page.screen.title

    Heading {
        id: heading
        width: parent.width
        icon: "awards"
        text: page.screen.note
        HelpMark { screen: page.screen; section: page.screen.section }
    }
    LineList {
        y: heading.height + 2
        screen: page.screen
        delegate: AwardRow {}
    }
}
