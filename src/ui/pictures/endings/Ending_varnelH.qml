import QtQuick
import Quellmar

// The Ninth Cup: the chair is empty and the plug is out. Eight cups are dry, and the water runs to the sea.
Ending {
    id: land

    Ink { fill: land.sun; path: "M600 200a70 70 0 1 0 140 0a70 70 0 1 0 -140 0z" }
    Ink { fill: land.farHills; path: "M0 260c100-60 200-70 300-30s180 60 370 50 230-70 330-60V600H0z" }
    Ink { fill: land.nearHills; path: "M0 370c240-50 760-50 1000-10V600H0z" }
    Ink { fill: land.banks; path: "M0 480c300-50 700-50 1000-10V600H0z" }
    // eight channels and the crack
    Ink { fill: land.water; path: "M470 430L40 570l20 30h20L500 442zM520 446L400 600h70l84-148zM580 456l-50 144h70l16-142zM724 458l16 142h70l-50-144zM786 452l84 148h70L820 446zM840 442l160 70v-32l-130-50zM440 396L0 430v22l446-40zM894 412l106 10v-18l-100-8z" }
    Ink { stroke: land.glint; line: 2.5; path: "M480 490l-40 66M586 490l-16 70M754 490l16 70M830 490l40 60M420 456l-80 28" }
    // the chair
    Ink { fill: land.dark; path: "M836 340V216h10v14h44v-14h10v124h-10v-44h-44v44z" }
    Ink { fill: land.nearHills; path: "M846 242h44v10h-44zM846 264h44v16h-44z" }
    // the basin
    Ink { fill: land.shore; path: "M420 372v34c0 34 112 60 250 60s250-26 250-60v-34z" }
    Ink { fill: land.wall; path: "M420 372a250 60 0 1 0 500 0a250 60 0 1 0 -500 0z" }
    Ink { fill: land.water; path: "M456 364a214 40 0 1 0 428 0a214 40 0 1 0 -428 0z" }
    Ink { stroke: land.water; line: 5; path: "M672 432l-8 14 12 12-8 20 10 30-10 40 6 52" }
    Ink { stroke: land.glint; line: 3; path: "M520 366c0-30 290-34 290-2 0 24-220 28-220 2 0-18 150-20 150-2 0 10-90 12-90 2" }
    Ink { fill: land.dark; path: "M658 364a14 5 0 1 0 28 0a14 5 0 1 0 -28 0z" }
    Ink { fill: land.dark; path: "M454 372.4L486 372.4C486 386.8 482 394.8 476.4 398L463.6 398C458 394.8 454 386.8 454 372.4zM504 380.1L536 380.1C536 394.5 532 402.5 526.4 405.7L513.6 405.7C508 402.5 504 394.5 504 380.1zM554 386.5L586 386.5C586 400.9 582 408.9 576.4 412.1L563.6 412.1C558 408.9 554 400.9 554 386.5zM604 390.9L636 390.9C636 405.3 632 413.3 626.4 416.5L613.6 416.5C608 413.3 604 405.3 604 390.9zM654 392.4L686 392.4C686 406.8 682 414.8 676.4 418L663.6 418C658 414.8 654 406.8 654 392.4zM704 390.9L736 390.9C736 405.3 732 413.3 726.4 416.5L713.6 416.5C708 413.3 704 405.3 704 390.9zM754 386.5L786 386.5C786 400.9 782 408.9 776.4 412.1L763.6 412.1C758 408.9 754 400.9 754 386.5zM804 380.1L836 380.1C836 394.5 832 402.5 826.4 405.7L813.6 405.7C808 402.5 804 394.5 804 380.1z" }
    Ink { stroke: land.dark; line: 3; path: "M485.2 377.2C497.2 375.6 495.6 390 481.2 390.8M535.2 384.9C547.2 383.3 545.6 397.7 531.2 398.5M585.2 391.3C597.2 389.7 595.6 404.1 581.2 404.9M635.2 395.7C647.2 394.1 645.6 408.5 631.2 409.3M685.2 397.2C697.2 395.6 695.6 410 681.2 410.8M735.2 395.7C747.2 394.1 745.6 408.5 731.2 409.3M785.2 391.3C797.2 389.7 795.6 404.1 781.2 404.9M835.2 384.9C847.2 383.3 845.6 397.7 831.2 398.5" }
    Ink { fill: land.lamp; path: "M850 366L890 366C890 384 885 394 878 398L862 398C855 394 850 384 850 366z" }
    Ink { stroke: land.lamp; line: 4; path: "M889 372C904 370 902 388 884 389" }
    // the plug
    Ink { fill: land.dark; path: "M456.5 239.5a13.5 13.5 0 1 0 27 0a13.5 13.5 0 1 0 -27 0zM462.7 254.1C452.3 258.2 450.2 282.2 448.2 307.1L459.6 307.1L459.6 330L466.9 330L467.9 307.1L472.1 307.1L473.1 330L480.4 330L480.4 307.1L491.8 307.1C489.8 282.2 487.7 258.2 477.3 254.1z" }
    Ink { stroke: land.dark; line: 7; path: "M482 266l30-12" }
    Ink { stroke: land.dark; line: 2; path: "M512 254c20 0 30 10 32 30" }
    Ink { fill: land.dark; path: "M526 288h36l-6 18h-24z" }
    Ink { stroke: land.dark; line: 2.5; path: "M540 284a4 4 0 1 0 8 0a4 4 0 1 0 -8 0z" }
    Ink { fill: land.shore; path: "M0 530c100-20 200 0 280 70H0z" }
}
