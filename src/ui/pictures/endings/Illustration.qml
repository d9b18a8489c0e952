import QtQuick
import Quellmar

// An ending's picture, covered by mist. The visible part grows in five steps, until all of it is shown.
Item {
    id: plate

    property url picture  // none: nothing but mist
    property int step
    readonly property real aspect: 0.6
    readonly property bool known: picture.toString() !== ""
    readonly property var openings: [
        "M830 330A82 82 0 0 0 749 420A46 46 0 0 0 686 447A103 103 0 0 0 538 417A77 77 0 0 0 498 311A38 38 0 0 0 515 258A101 101 0 0 0 657 214A97 97 0 0 0 791 260A54 54 0 0 0 830 330z",
        "M916 330A106 106 0 0 0 817 451A53 53 0 0 0 755 498A135 135 0 0 0 559 523A137 137 0 0 0 390 413A40 40 0 0 0 381 355A101 101 0 0 0 412 209A129 129 0 0 0 592 151A63 63 0 0 0 684 158A113 113 0 0 0 841 213A95 95 0 0 0 916 330z",
        "M976 330A122 122 0 0 0 869 473A60 60 0 0 0 806 535A158 158 0 0 0 577 575A163 163 0 0 0 360 475A49 49 0 0 0 315 418A110 110 0 0 0 296 258A128 128 0 0 0 442 138A66 66 0 0 0 538 120A157 157 0 0 0 769 114A126 126 0 0 0 920 221A84 84 0 0 0 976 330z",
        "M1043 330A123 123 0 0 0 929 471A58 58 0 0 0 869 530A157 157 0 0 0 658 624A157 157 0 0 0 432 579A83 83 0 0 0 323 523A114 114 0 0 0 219 391A109 109 0 0 0 218 231A55 55 0 0 0 254 159A158 158 0 0 0 473 83A156 156 0 0 0 703 78A73 73 0 0 0 810 89A123 123 0 0 0 957 194A109 109 0 0 0 1043 330z",
        "M1076 330A122 122 0 0 0 1019 500A64 64 0 0 0 959 573A185 185 0 0 0 695 642A183 183 0 0 0 428 605A87 87 0 0 0 302 577A117 117 0 0 0 165 473A136 136 0 0 0 68 298A56 56 0 0 0 98 222A159 159 0 0 0 298 102A163 163 0 0 0 521 15A91 91 0 0 0 653 -2A169 169 0 0 0 891 74A169 169 0 0 0 1086 228A70 70 0 0 0 1076 330z"
    ]

    height: width * aspect

    Loader { anchors.fill: parent; source: plate.picture }
    Picture {
        id: mist

        readonly property string opening: plate.known ? plate.openings[plate.step] ?? "" : ""

        objectName: "mist"
        visible: plate.step < plate.openings.length
        anchors.fill: parent
        grid: Qt.size(1000, 600)
        Ink { stroke: Qt.alpha(Theme.stripe, 0.45); line: 30; path: mist.opening }
        Ink { fill: Qt.alpha(Theme.stripe, 0.72); path: "M-200 -200H1200V800H-200z" + mist.opening }
    }
    Icon { visible: !plate.known; anchors.centerIn: parent; size: 20; name: "help"; color: Theme.faded }
    Box { anchors.fill: parent; border: Theme.blackGray }
}
