import QtQuick

// Reports swipes by touch: the direction ("left", "right", "up" or "down") and the distance. The receiver decides
// how far is far enough.
Item {
    id: area

    signal swiped(string direction, real distance)

    PointHandler {
        property point last
        acceptedDevices: PointerDevice.TouchScreen
        onPointChanged: if (active) last = point.position
        onActiveChanged: {
            if (active) return
            const x = last.x - point.pressPosition.x, y = last.y - point.pressPosition.y
            const aside = Math.abs(x) > Math.abs(y)
            area.swiped(aside ? (x > 0 ? "right" : "left") : y < 0 ? "up" : "down", Math.abs(aside ? x : y))
        }
    }
}
