import QtQuick
import Quellmar

// An amount of dust of one colour. A cost that can't be paid is bold.
Row {
    id: dust

    property alias colour: paint.name
    property alias amount: number.text
    property bool lacking: false

    spacing: 2
    OrbColour { id: paint }
    Icon {
        size: Theme.phone ? 16 : 14
        name: paint.look.sign
        color: paint.pageInk
        anchors.verticalCenter: parent.verticalCenter
    }
    Figure {
        id: number
        font.pixelSize: Theme.smallSize
        font.bold: dust.lacking
        color: dust.lacking ? Theme.cost : Theme.generalBlack
    }
}
