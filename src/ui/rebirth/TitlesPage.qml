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
    AwardList {
        y: heading.height + 2
        width: parent.width
        height: parent.height - y
        screen: page.screen
    }
}
