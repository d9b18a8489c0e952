import QtQuick
import Quellmar

// It goes round twice and is gone.
CirclePicture {
    water: 1
    Component.onCompleted: water = 0
}
