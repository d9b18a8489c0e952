import QtQuick
import Quellmar

// The Audit: seven books in one pan, one cup in the other. They balance.
Ending {
    id: land

    Ink { fill: land.sun; path: "M844 130a36 36 0 1 0 72 0a36 36 0 1 0 -72 0z" }
    Ink { fill: land.farHills; path: "M0 330V200h40v-30h34v60h40v-70h30v90h50v-40h36v70h60v-40h40v60h80c200-20 400 20 590-20V600H0z" }
    Ink { fill: land.nearHills; path: "M0 400c260-40 700-40 1000-10V600H0z" }
    // the ledger
    Ink { fill: land.dark; path: "M330 590l70-136h540l60 136z" }
    Ink { fill: land.wall; path: "M346 578l64-134c90-24 190-24 260 6 70-30 170-30 260-6l56 134c-110-24-230-22-316 6-86-28-214-30-324-6z" }
    Ink { stroke: land.nearHills; line: 2.5; path: "M670 452v128M426 466c70-16 150-16 216 6M414 492c80-16 160-16 228 6M402 518c80-16 170-16 240 6M390 544c90-16 180-16 252 6M698 472c66-22 146-22 216-6M698 498c68-22 148-22 228-6" }
    Ink { stroke: land.lamp; line: 3; path: "M800 530c50-6 96-4 140 4M800 540c50-6 98-4 144 4" }
    // the scales
    Ink { fill: land.dark; path: "M664 190h12v230c20 4 34 12 40 26h-92c6-14 20-22 40-26z" }
    Ink { stroke: land.dark; line: 8; path: "M510 200c50-14 110-14 160-6 50-8 110-8 160 6" }
    Ink { fill: land.dark; path: "M657 178a13 13 0 1 0 26 0a13 13 0 1 0 -26 0z" }
    Ink { stroke: land.dark; line: 2; path: "M510 200l-66 160M510 200l66 160M830 200l-66 160M830 200l66 160" }
    Ink { fill: land.dark; path: "M436 358h148c-10 16-36 24-74 24s-64-8-74-24zM756 358h148c-10 16-36 24-74 24s-64-8-74-24z" }
    Ink { fill: land.shore; path: "M466 345h88v12h-88zM472 319h80v12h-80zM478 293h66v12h-66zM488 267h46v12h-46z" }
    Ink { fill: land.deep; path: "M470 332h76v12h-76zM474 306h68v12h-68zM486 280h54v12h-54z" }
    Ink { fill: land.lamp; path: "M802 315.4L854 315.4C854 338.8 847.5 351.8 838.4 357L817.6 357C808.5 351.8 802 338.8 802 315.4z" }
    Ink { stroke: land.lamp; line: 5; path: "M852.7 323.2C872.2 320.6 869.6 344 846.2 345.3" }
    Ink { fill: land.shore; path: "M0 520c100-20 200 0 280 80H0z" }
    Ink { fill: land.dark; path: "M730.6 497.4a9.4 9.4 0 1 0 18.7 0a9.4 9.4 0 1 0 -18.7 0zM735 507.4C727.8 510.3 726.3 526.9 724.9 544.2L732.8 544.2L732.8 560L737.8 560L738.6 544.2L741.4 544.2L742.2 560L747.2 560L747.2 544.2L755.1 544.2C753.7 526.9 752.2 510.3 745 507.4z" }
}
