import QtQuick
import Quellmar

// The Long Way: the road ends at the Dam. One sluice is open, and the kettle is on.
Ending {
    id: land

    Ink { fill: land.sun; path: "M806 170a44 44 0 1 0 88 0a44 44 0 1 0 -88 0z" }
    Ink { fill: land.farHills; path: "M0 250c90-50 170-70 260-40s150 10 230-20 170 20 250 30 170-20 260 0V600H0z" }
    Ink { fill: land.water; path: "M380 250H940V300H380z" }
    // the Dam
    Ink { fill: land.wall; path: "M440 272H900L860 450H490z" }
    Ink { stroke: land.farHills; line: 2; path: "M452 310H892M462 348H884M472 386H876M480 420H868M540 272v38M760 272v38M820 310v38M590 310v38M530 348v38M780 348v38M580 386v34M820 386v34" }
    Ink { fill: land.dark; path: "M430 262H910v12H430z" }
    Ink { fill: land.shore; path: "M540 400v-34a18 18 0 0 1 36 0v34zM764 400v-34a18 18 0 0 1 36 0v34z" }
    Ink { fill: land.dark; path: "M644 400v-40a26 26 0 0 1 52 0v40z" }
    Ink { fill: land.dark; path: "M740 262v-40l32-26 32 26v40z" }
    Ink { fill: land.dark; path: "M784 196h10v24h-10z" }
    Ink { fill: land.lamp; path: "M764 228h16v18h-16z" }
    Ink { stroke: land.glint; line: 3; path: "M789 188c-10-12 10-18 0-32s8-18 4-28" }
    Ink { fill: land.water; path: "M300 446H1000V600H300z" }
    Ink { fill: land.water; path: "M648 372h44c4 30 12 56 24 80h-92c12-24 20-50 24-80z" }
    Ink { stroke: land.glint; line: 2.5; path: "M660 382l-10 58M671 384v60M682 382l10 58M600 458h44M690 460h56M630 478h86M700 504h80M610 520h50M660 556h90" }
    Ink { fill: land.nearHills; path: "M0 300c120-60 300-80 436-44 30 60 40 140 84 196-10 50 30 100 40 148H0zM1000 226c-40 4-74 14-96 32-14 60-30 130-64 192 10 50 30 100 20 150h140z" }
    Ink { fill: land.banks; path: "M0 420c150-40 330-30 470 30 70 30 110 90 120 150H0zM1000 440c-90 10-150 70-170 160h170z" }
    // the road
    Ink { fill: land.path; path: "M432 262c-30 20-120 30-110 62s110 30 112 76c0 40-60 50-40 90 16 34 110 50 126 110H400c0-44-60-60-66-106-6-50 74-60 72-92-2-34-98-36-102-76-4-42 90-46 122-66z" }
    Ink { fill: land.shore; path: "M250 270L260.2 292.8L255.4 292.8L265.6 312L259 312L268.6 326.4L252.4 326.4L252.4 330L247.6 330L247.6 326.4L231.4 326.4L241 312L234.4 312L244.6 292.8L239.8 292.8zM196 296L203.5 312.7L200 312.7L207.4 326.8L202.6 326.8L209.6 337.4L197.8 337.4L197.8 340L194.2 340L194.2 337.4L182.4 337.4L189.4 326.8L184.6 326.8L192 312.7L188.5 312.7zM940 266L950.9 290.3L945.8 290.3L956.6 310.8L949.6 310.8L959.8 326.2L942.6 326.2L942.6 330L937.4 330L937.4 326.2L920.2 326.2L930.4 310.8L923.4 310.8L934.2 290.3L929.1 290.3zM975 340L988.6 370.4L982.2 370.4L995.8 396L987 396L999.8 415.2L978.2 415.2L978.2 420L971.8 420L971.8 415.2L950.2 415.2L963 396L954.2 396L967.8 370.4L961.4 370.4z" }
    Ink { fill: land.shore; path: "M0 520c90-24 200-10 270 80H0z" }
    Ink { fill: land.dark; path: "M419.1 482.9a10.9 10.9 0 1 0 21.8 0a10.9 10.9 0 1 0 -21.8 0zM424.1 494.7C415.7 498 414 517.4 412.4 537.5L421.6 537.5L421.6 556L427.5 556L428.3 537.5L431.7 537.5L432.5 556L438.4 556L438.4 537.5L447.6 537.5C446 517.4 444.3 498 435.9 494.7z" }
    Ink { stroke: land.dark; line: 3; path: "M458 556l-4-70" }
}
