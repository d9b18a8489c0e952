import QtQuick
import Quellmar

// The scenarios, four to a line: the ending's picture, the name and the clears.
ScrollArea {
    id: page

    required property var screen

    Grid {
        id: plates
        width: parent.width - 10
        columns: 4
        columnSpacing: 4
        rowSpacing: 8
        Repeater {
            model: page.screen.rows
            Pressable {
                id: plate

                required property var row

                objectName: "scenario" + row.id
                width: (plates.width - 3 * plates.columnSpacing) / 4
                height: caption.y + caption.height + 6
                text: row.name
                screen: page.screen
                rowId: row.id

                Illustration {
                    id: picture
                    x: 5
                    y: 5
                    width: parent.width - 10
                    picture: plate.row.picture
                    step: plate.row.step
                }
                Column {
                    id: caption
                    x: picture.x
                    y: picture.y + picture.height + 4
                    width: picture.width
                    Label {
                        width: parent.width
                        text: plate.text
                        font.family: Theme.headingFont
                        font.pixelSize: Theme.headingSize
                        color: plate.row.cleared ? Theme.generalBlack : Theme.faded
                    }
                    Aside {
                        width: parent.width
                        text: plate.row.clears
                    }
                }
                RowFrame { focused: plate.visualFocus; hovered: plate.hovered }
            }
        }
    }
}
