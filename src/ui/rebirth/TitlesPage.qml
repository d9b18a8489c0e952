import QtQuick
import Quellmar

Leaf {
    id: page

    required property var screen

    title: page.screen.title

    Heading {
        id: heading
        width: parent.width
        icon: "deeds"
        text: page.screen.note
        HelpMark { screen: page.screen; section: page.screen.section }
    }
    DeedList {
        y: heading.height + 2
        width: parent.width
        height: parent.height - y
        screen: page.screen
    }
}
