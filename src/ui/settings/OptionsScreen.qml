import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    component Group: Column {
        id: group

        required property string key
        required property string title

        width: parent.width
        spacing: 2
        Heading { text: group.title }
        OptionList { width: parent.width; screen: page.screen.groups[group.key] }
    }
    component Groups: Column { width: Theme.column; spacing: 14 }

    ScrollArea {
        anchors.fill: parent
        Row {
            width: page.width
            spacing: Theme.columnGap

            Groups {
                Group { key: "display"; title: Say.word("displayOptions") }
                Group { key: "messages"; title: Say.word("messageOptions") }
            }
            Groups {
                Group { key: "gameplay"; title: Say.word("gameplayOptions") }
                Group { key: "lists"; title: Say.word("listOptions") }
            }
            Groups {
                width: Theme.column - 10

                // The settings of this device
                Column {
                    width: parent.width
                    spacing: 8
                    Heading { text: Say.word("deviceOptions") }
                    Dropdown {
                        objectName: "language"
                        width: parent.width
                        model: page.screen.languages
                        currentIndex: page.screen.language
                        Accessible.description: Say.name("OtherKind.LanguageSetting")
                        onActivated: index => {
                            page.screen.chooseLanguage(index)
                            currentIndex = Qt.binding(() => page.screen.language)
                        }
                    }
                    Button {
                        objectName: "layout"
                        width: parent.width
                        text: Theme.phone ? Say.word("toLargeLayout") : Say.word("toSmallLayout")
                        onClicked: page.screen.switchLayout()
                    }
                }
                Group {
                    key: "power"
                    title: Say.word("powerOptions")
                    Button {
                        objectName: "cover"
                        width: parent.width
                        icon.name: "dark"
                        text: Say.name("PopupKind.lowCpuMode")
                        screen: page.screen
                    }
                }
                Group { key: "confirmations"; title: Say.word("confirmationOptions") }
            }
        }
    }
}
