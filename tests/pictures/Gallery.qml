import QtQuick
import Quellmar

// Every part of the window in every state, to look at.
Rectangle {
    id: gallery
    readonly property real zoom: width / 1066
    color: Theme.cloth

    Binding { target: Theme; property: "pixel"; value: 1 / (gallery.zoom * Screen.devicePixelRatio) }
    function resource(numbers) {
        return Object.assign({ id: 0, value: "", maximum: "", fill: -1, full: false, touch: 0, nameScale: 1, change: 0, pinned: false }, numbers)
    }
    component Caption: Label { font.pixelSize: 11; color: Theme.faded; height: 16 }

    Item {
        width: 1066; height: 862; scale: gallery.zoom; transformOrigin: Item.TopLeft
        Paper {
            x: 12; y: 12; width: 1038; height: 836
            Column {
                x: 16; y: 8; width: 318; spacing: 8
                Heading { width: parent.width; icon: "options"; text: "Controls" }
                Row {
                    spacing: 7
                    Button { text: "Train"; width: 57 }
                    Button { text: "Train"; width: 57; enabled: false }
                    Button { objectName: "yes"; text: "Yes"; committing: true; width: 57 }
                    Button { text: "Yes"; committing: true; width: 57; enabled: false }
                    Button { text: "All"; icon.name: "story" }
                }
                Row {
                    spacing: 14
                    Toggle { objectName: "on"; text: "On"; checked: true }
                    Toggle { text: "Off" }
                    Toggle { text: "Blocked"; enabled: false }
                }
                Row {
                    spacing: 10
                    NumberField { width: 98; value: "4,000" }
                    TextField { objectName: "name"; width: 98; text: "Ilse" }
                    TextField { width: 98; placeholderText: "Name"; enabled: false }
                }
                Row {
                    spacing: 10
                    Dropdown { objectName: "skill"; width: 152; model: ["Any passive skill", "Coin, maximum", "Work speed"] }
                    Column {
                        spacing: 5
                        Caption { text: "Progress, and none yet" }
                        Gauge { width: 152; height: 4; value: 0.62; color: Theme.stream; track: Theme.grayToBlack }
                        Gauge { width: 152; height: 4; value: 0; color: Theme.stream; track: Theme.grayToBlack }
                        Caption { text: "Slider" }
                        Slider { width: 152; value: 0.63 }
                        Caption { text: "Skill charge: plain, magic" }
                        Row {
                            spacing: 12
                            Slider { width: 70; knob: 11; value: 0.6; color: "#E6E6E6"; outline: Theme.blackToDarkerBlack }
                            Slider { width: 70; knob: 11; value: 0.4; color: "#FF9999"; outline: Theme.blackToDarkerBlack }
                        }
                    }
                }
                Heading { width: parent.width; icon: "life"; text: "Tabs" }
                Row {
                    AreaTab { text: "Current"; checked: true }
                    AreaTab { text: "Other" }
                    AreaTab { text: "With news"; fresh: true }
                    AreaTab { text: "Blocked"; locked: true }
                }
                Rectangle {
                    width: parent.width; height: 44; color: Theme.cloth; radius: 3
                    MainTab { x: 10; y: 2; icon.name: "life"; text: "Life"; checked: true }
                    MainTab { x: 108; y: 2; icon.name: "story"; text: "Story"; fresh: true }
                    ShortcutSlot { x: 208; y: 6; number: 1; icon.name: "loop"; text: "C" }
                    ShortcutSlot { x: 244; y: 6; number: 4; icon.name: "instant"; text: "B"; blocked: true }
                    ShortcutSlot { x: 280; y: 6; number: 9 }
                }
                Heading { width: parent.width; icon: "story"; text: "Tooltip" }
                Tooltip {
                    width: 318
                    about: ({
                        shown: true, title: "Haul the ferry rope", note: "Total: 24.0s",
                        words: "Twelve arm's lengths, then the bank.", plain: false, wide: false, picture: "", figures: [],
                        sections: [{ label: "Each second", lines: rows }, { label: "To begin", lines: lack }]
                    })
                }
                LogFoot {
                    width: parent.width
                    screen: ({ lines: ["You sold forty reeds.", "The ferryman nods."] })
                }
            }
            Rule { standing: true; x: 346; y: 12; height: 804 }
            Column {
                x: 358; y: 8; width: 318
                Heading { width: parent.width; icon: "queue"; text: "Rows"; note: "12 of 40" }
                Item { width: 1; height: 4 }
                Folder { width: parent.width; text: "Folder, open" }
                ListRow { width: parent.width; striped: true; text: "Ready" }
                ListRow { width: parent.width; text: "New since you last looked"; fresh: true }
                ListRow { objectName: "pointed"; width: parent.width; striped: true; text: "Under the pointer" }
                ListRow { width: parent.width; text: "Running"; running: true; progress: 0.62 }
                ListRow { width: parent.width; striped: true; text: "Begun, not running"; progress: 0.4 }
                ListRow { width: parent.width; text: "Blocked: cost or need not met"; blocked: true }
                ListRow { width: parent.width; striped: true; text: "Locked: shows its key instead"; locked: true }
                ListRow { width: parent.width; text: "Pinned"; pinned: true }
                ListRow { width: parent.width; striped: true; text: "Cleared in this life"; cleared: true }
                ListRow { width: parent.width; text: "Selected by tap (phone)"; selected: true }
                Folder { width: parent.width; text: "Folder, closed, with news inside"; open: false; fresh: true }
                Item { width: 1; height: 6 }
                ResourceRow { width: parent.width; row: gallery.resource({ name: "Resource, at its cap", value: "9", maximum: "9", full: true }) }
                ResourceRow { width: parent.width; row: gallery.resource({ name: "Pointed row would give it", value: "4", maximum: "20", touch: 1 }) }
                ResourceRow { width: parent.width; row: gallery.resource({ name: "Pointed row would cost it", value: "1.28K", maximum: "2.00K", touch: -1 }) }
                ResourceRow { width: parent.width; row: gallery.resource({ name: "Stamina", value: "38.4", maximum: "60.0", fill: 0.64 }) }
                Item { width: 1; height: 10 }
                Heading { width: parent.width; icon: "light"; text: "Icons" }
                Item { width: 1; height: 6 }
                Grid {
                    columns: 10; columnSpacing: 13; rowSpacing: 10
                    Repeater {
                        model: ["life","party","ritual","routine","story","shop","awards","options","other","upgrade","loop","instant","dungeon","queue","pin","lock","check","key","help","search","weapon","fire","water","wind","earth","thunder","ice","light","dark","shield","boat","file","cloud","wave","close","plus","minus","right","down"]
                        Icon { size: 20; name: modelData; color: Theme.generalBlack }
                    }
                }
                Item { width: 1; height: 12 }
                Icon { size: 100; name: "ritual"; color: Theme.generalBlack; solid: Theme.ember }
            }
            Rule { standing: true; x: 688; y: 12; height: 804 }
            Column {
                x: 700; y: 8; width: 322; spacing: 8
                Heading { width: parent.width; icon: "story"; text: "Type" }
                Label { text: "Ferry Landing"; font.family: Theme.placeFont; font.pixelSize: 25 }
                Label { text: "The ferryman nods twice."; font.family: Theme.voiceFont }
                Label { text: "Cut reeds  1.28K/2.00K" }
                Prose { width: parent.width; text: prose }
                Land_firstTown {}
                Rectangle { width: 140; height: 160; color: Theme.cloth; Reeds { anchors.fill: parent } }
                DialogBox {
                    width: 318
                    row: ({
                        title: "Go on as Ilse?",
                        text: "The river ran 2h 14m without you. The first hour will be lived through.",
                        confirmText: "Yes", cancelText: "", closable: true, canConfirm: true, asksText: false, present: "",
                        fields: [], switchText: "", result: "", processing: false, story: false
                    })
                }
            }
        }
    }
}
