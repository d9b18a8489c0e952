import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    objectName: "awards"

    Heading {
        id: heading
        width: parent.width
        icon: "awards"
        text: page.screen.title
        HelpMark { screen: page.screen; section: page.screen.section }
    }
    AwardList {
        y: heading.height + 2
        width: parent.width
        height: parent.height - y
        screen: page.screen
    }
}
