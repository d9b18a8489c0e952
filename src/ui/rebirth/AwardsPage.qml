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
    LineList {
        y: heading.height + 2
        screen: page.screen
        delegate: AwardRow {}
    }
}
