import QtQuick
import Quellmar

// A question mark beside a heading: it tells what the help says about what stands below, and leads there.
//
//   Heading { text: "Work"; HelpMark { screen: page.screen; section: "loop" } }
IconButton {
    required property var screen
    required property string section  // a HelpSectionLabelList

    implicitWidth: Theme.phone ? 36 : 24
    anchors.verticalCenter: parent.verticalCenter
    iconSize: Theme.phone ? 16 : 13
    icon.name: "help"
    onClicked: screen.help(section)
    onPointedChanged: screen.pointHelp(section, pointed)
}
