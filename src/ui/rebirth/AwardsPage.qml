import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    objectName: "awards"

    Heading {
        id: heading
        icon: "awards"
        text: Say.name("ElementKind.achievement")
        HelpMark { screen: page.screen; section: "achievement" }
    }
    LineList {
        y: heading.height + 2
        screen: page.screen
        delegate: AwardRow {}
    }
}
