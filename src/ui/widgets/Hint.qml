import QtQuick
import Quellmar

// Below a list's last row, or in an empty list: says how to get more rows.
Voice {
    required property ListView under

    visible: text && under.visible
    x: under.x + 4
    y: under.y + under.contentHeight + 8
    width: under.width - 18
    wrapMode: Text.Wrap
    elide: Text.ElideNone
    color: Theme.faded
}
