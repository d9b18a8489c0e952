import QtQuick
import Quellmar

// It goes round twice and is gone.
CirclePicture {
    fullness: 1
    Component.onCompleted: fullness = 0
}
