import QtQuick
import Quellmar

// A number. Its digits are equally wide in every language.
Label { font.family: Theme.numberFont }
