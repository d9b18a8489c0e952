import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    objectName: "deeds"

    Heading {
        id: heading
        width: parent.width
        icon: "deeds"
        text: page.screen.title
        HelpMark { screen: page.screen; section: page.screen.section }
    }
    DeedList {
        y: heading.height + 2
        width: parent.width
        height: parent.height - y
        screen: page.screen
    }
}
