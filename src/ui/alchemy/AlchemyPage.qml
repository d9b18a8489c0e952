import QtQuick
import Quellmar

// Three views under their tabs, and beside the tabs the dusts.
Item {
    id: page

    required property var screen
    readonly property var ids: screen.ids

    objectName: "alchemy"

    component ViewTab: AreaTab {
        required property int view
        due: fresh
        current: page.screen.view === view
        onClicked: page.screen.show(view)
    }
    // A view is made when it is first shown, and kept.
    component View: Loader {
        required property int view
        property bool seen: false
        y: tabs.y + tabs.height + 4
        width: page.width
        height: page.height - y
        visible: page.screen.view === view
        active: visible || seen
        onLoaded: Qt.callLater(() => seen = true)
    }

    Row {
        id: tabs
        x: Theme.phone ? -6 : -2
        y: -5
        spacing: Theme.phone ? 0 : 2
        ViewTab { objectName: "potView"; view: page.ids.PotView; text: Say.name("AlchemyWordKind.alchemyPotTitle"); fresh: page.screen.potIsReady && !current }
        ViewTab { objectName: "plateView"; view: page.ids.PlateView; text: Say.name("AlchemyWordKind.plateTitle"); fresh: page.screen.orbWaits && !current }
        ViewTab { objectName: "tarotView"; view: page.ids.TarotView; text: Say.name("AlchemyWordKind.tarot") }
    }
    Row {
        y: tabs.y
        height: tabs.height
        anchors.right: parent.right
        Pressable {
            id: dusts
            objectName: "dusts"
            width: amounts.width + 8
            height: parent.height
            text: Say.name("AlchemyWordKind.dusts")
            screen: page.screen
            Row {
                id: amounts
                x: 4
                spacing: 8
                anchors.verticalCenter: parent.verticalCenter
                Aside { height: parent.height; text: dusts.text }
                Repeater {
                    model: ["red", "blue", "green", "yellow"]
                    DustAmount {
                        required property string modelData
                        width: Theme.phone ? 66 : 56
                        colour: modelData
                        amount: page.screen.dusts[modelData] ?? ""
                    }
                }
            }
            FocusRing { visible: dusts.visualFocus; anchors.margins: 0 }
        }
        HelpMark { objectName: "helpAlchemy"; screen: page.screen; section: "alchemy" }
    }

    View { view: page.ids.PotView; sourceComponent: PotView { screen: page.screen } }
    View { view: page.ids.PlateView; sourceComponent: PlateView { screen: page.screen } }
    View { view: page.ids.TarotView; sourceComponent: TarotView { screen: page.screen.tarot } }
}
