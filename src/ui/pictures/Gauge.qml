import QtQuick
import Quellmar

// A progress bar in the usual colours.
PlainGauge {
    color: Theme.stream
    track: Theme.grayToBlack
}
