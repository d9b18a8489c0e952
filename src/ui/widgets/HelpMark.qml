import QtQuick
import Quellmar

// A question mark in a heading. It shows a section of the help as a tooltip, and a click opens it.
//
//   Heading { text: "Work"; HelpMark { screen: page.screen; section: "loop" } }
IconButton {
    required screen
    required property string section  // a HelpSectionLabelList

    implicitWidth: Theme.phone ? 36 : 24
    anchors.verticalCenter: parent.verticalCenter
    iconSize: Theme.phone ? 16 : 13
    icon.name: "help"
    function report() { screen.pointHelp(section, pointed) }
    function act() { screen.help(section) }
    function rest(held) {}  // a tap shows the whole section
    selected: false
}
