import QtQuick
import Quellmar

// The Spear: it stands in his chair. Those who threw it are leaving, and one who watched is not.
Ending {
    id: land

    Ink { fill: land.sun; path: "M606 250a84 84 0 1 0 168 0a84 84 0 1 0 -168 0z" }
    Ink { fill: land.farHills; path: "M0 310c120-60 240-60 360-20s300 50 420 30 150-30 220-40V600H0z" }
    Ink { fill: land.water; path: "M0 350H1000V480H0z" }
    Ink { stroke: land.glint; line: 2.5; path: "M400 368h70M820 372h80M300 392h60M880 400h70" }
    Ink { fill: land.nearHills; path: "M880 440V230h-10v-34h18v14h16v-14h18v14h16v-14h18v34h-10v210z" }
    Ink { fill: land.lamp; path: "M904 290v-20a9 9 0 0 1 18 0v20z" }
    Ink { fill: land.banks; path: "M0 430H1000V600H0z" }
    Ink { stroke: land.nearHills; line: 2; path: "M0 480H1000M0 540H1000M420 430l-110 170M900 430l90 170M200 430L20 600" }
    // the steps and the chair
    Ink { fill: land.wall; path: "M520 450v-24h40v-24h40v-24h180v24h40v24h40v24z" }
    Ink { stroke: land.nearHills; line: 2; path: "M560 426H820M600 402H780" }
    Ink { fill: land.dark; path: "M650 378V256l10-16 10 16h40l10-16 10 16v122h-12v-38h-56v38z" }
    Ink { fill: land.shore; path: "M666 270h48v50h-48z" }
    Ink { stroke: land.dark; line: 6; path: "M688 304L800 130" }
    Ink { fill: land.dark; path: "M792 128l32-36-18 46z" }
    Ink { fill: land.lamp; path: "M786 152c22 2 34 22 62 18-14 16-40 14-66-8z" }
    Ink { fill: land.shore; path: "M650 450h80l10 70-50 4-70 76h-12l62-78-50-2z" }
    Ink { fill: land.shore; path: "M849.1 412.9a10.9 10.9 0 1 0 21.8 0a10.9 10.9 0 1 0 -21.8 0zM854.1 424.7C845.7 428 844 447.4 842.4 467.5L851.6 467.5L851.6 486L857.5 486L858.3 467.5L861.7 467.5L862.5 486L868.4 486L868.4 467.5L877.6 467.5C876 447.4 874.3 428 865.9 424.7zM902.1 413.9a9.9 9.9 0 1 0 19.8 0a9.9 9.9 0 1 0 -19.8 0zM906.7 424.5C899.1 427.6 897.6 445 896 463.3L904.4 463.3L904.4 480L909.7 480L910.5 463.3L913.5 463.3L914.3 480L919.6 480L919.6 463.3L928 463.3C926.4 445 924.9 427.6 917.3 424.5zM946.3 411.7a11.7 11.7 0 1 0 23.4 0a11.7 11.7 0 1 0 -23.4 0zM951.7 424.3C942.7 427.9 940.9 448.6 939.1 470.2L949 470.2L949 490L955.3 490L956.2 470.2L959.8 470.2L960.7 490L967 490L967 470.2L976.9 470.2C975.1 448.6 973.3 427.9 964.3 424.3z" }
    Ink { fill: land.shore; path: "M0 560c120-20 240-10 330 40H0z" }
    Ink { fill: land.dark; path: "M477 473a13 13 0 1 0 26 0a13 13 0 1 0 -26 0zM483 487C473 491 471 514 469 538L480 538L480 560L487 560L488 538L492 538L493 560L500 560L500 538L511 538C509 514 507 491 497 487z" }
}
