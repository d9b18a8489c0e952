import QtQuick
import Quellmar

Item {
    id: page

    required property var screen

    ScrollArea {
        anchors.fill: parent
        Row {
            width: page.width
            spacing: Theme.columnGap

            component Options: OptionList { width: Theme.column }
            Options { objectName: "first"; screen: page.screen.first }
            Options { objectName: "second"; screen: page.screen.second }
            Column {
                spacing: 14
                Options { objectName: "third"; width: Theme.column - 10; screen: page.screen.third }

                // What belongs to this computer
                Column {
                    spacing: 8
                    Label { height: 18; text: page.screen.languageName; font.pixelSize: Theme.noteSize; color: Theme.faded }
                    Dropdown {
                        objectName: "language"
                        width: 170
                        model: page.screen.languages
                        currentIndex: page.screen.language
                        onActivated: index => {
                            page.screen.chooseLanguage(index)
                            currentIndex = Qt.binding(() => page.screen.language)
                        }
                    }
                    Item { width: 1; height: 2 }
                    Button {
                        objectName: "layout"
                        width: 170
                        text: page.screen.layoutName
                        onClicked: page.screen.switchLayout()
                    }
                    Button {
                        objectName: "cover"
                        width: 170
                        icon.name: "dark"
                        text: page.screen.coverName
                        onClicked: page.screen.coverPage()
                        onPointedChanged: page.screen.point(page.screen.ids.Whole, pointed)
                    }
                }
            }
        }
    }
}
