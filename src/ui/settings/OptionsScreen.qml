import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    component Group: Column {
        id: group

        required property string key

        width: parent.width
        spacing: 2
        Heading { width: parent.width; text: page.screen.words[group.key] }
        OptionList { width: parent.width; screen: page.screen.groups[group.key] }
    }
    component Groups: Column { width: Theme.column; spacing: 14 }

    ScrollArea {
        anchors.fill: parent
        Row {
            width: page.width
            spacing: Theme.columnGap

            Groups {
                Group { key: "display" }
                Group { key: "messages" }
            }
            Groups {
                Group { key: "gameplay" }
                Group { key: "lists" }
            }
            Groups {
                width: Theme.column - 10

                // The settings of this device
                Column {
                    width: parent.width
                    spacing: 8
                    Heading { width: parent.width; text: page.screen.words.device }
                    Dropdown {
                        objectName: "language"
                        width: parent.width
                        model: page.screen.languages
                        currentIndex: page.screen.language
                        Accessible.description: page.screen.languageName
                        onActivated: index => {
                            page.screen.chooseLanguage(index)
                            currentIndex = Qt.binding(() => page.screen.language)
                        }
                    }
                    Button {
                        objectName: "layout"
                        width: parent.width
                        text: page.screen.layoutName
                        onClicked: page.screen.switchLayout()
                    }
                }
                Group {
                    key: "power"
                    Button {
                        objectName: "cover"
                        width: parent.width
                        icon.name: "dark"
                        text: page.screen.coverName
                        onClicked: page.screen.coverPage()
                        onPointedChanged: page.screen.point(page.screen.ids.Whole, pointed)
                    }
                }
                Group { key: "confirmations" }
            }
        }
    }
}
