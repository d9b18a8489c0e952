import QtQuick
import Quellmar

// The Short Way: over the Lid on a dragon's back. Far below, somebody waves.
Ending {
    id: land

    Ink { fill: land.sun; path: "M624 236a96 96 0 1 0 192 0a96 96 0 1 0 -192 0z" }
    Ink { fill: land.farHills; path: "M0 340l110-80 70 46 110-70 120 96 90-36 110 50 150-24 110-52 130 60V600H0z" }
    Ink { fill: land.wall; path: "M110 260l30 20-22 2-12 12-14-12-14 1zM290 236l36 29-24-2-14 14-16-14-30 2zM870 270l36 17-26 4-12 10-14-10-24-2z" }
    Ink { fill: land.water; path: "M0 372H1000V600H0z" }
    Ink { fill: land.wall; path: "M0 384c200-14 700-14 1000 0V600H0z" }
    Ink { stroke: land.water; line: 2.5; path: "M420 410l70 14 30 24 90 6M520 448l-40 30 20 40-60 44M760 400l-40 22 50 20 110 6M610 530l70 12 40 40M200 420l60 20-20 30" }
    Ink { fill: land.water; path: "M560 486c40-8 70-4 96-2l40-18-8 20 70 2-72 10 6 20-40-16c-30 0-60-6-92-16z" }
    Ink { fill: land.banks; path: "M1000 456c-90 0-170 20-210 60-24 26-30 56-26 84h236z" }
    Ink { fill: land.shore; path: "M0 480c110-14 230 30 290 120H0z" }
    Ink { fill: land.dark; path: "M900 500v-32l26-22 26 22v32z" }
    Ink { fill: land.lamp; path: "M919 472h14v15h-14z" }
    Ink { fill: land.shore; path: "M978 440L989.9 466.6L984.3 466.6L996.2 489L988.5 489L999.7 505.8L980.8 505.8L980.8 510L975.2 510L975.2 505.8L956.3 505.8L967.5 489L959.8 489L971.7 466.6L966.1 466.6z" }
    Ink { fill: land.dark; path: "M836 494a6 6 0 1 0 12 0a6 6 0 1 0 -12 0zM838.8 500.4C834.2 502.3 833.3 512.8 832.3 523.9L837.4 523.9L837.4 534L840.6 534L841.1 523.9L842.9 523.9L843.4 534L846.6 534L846.6 523.9L851.7 523.9C850.7 512.8 849.8 502.3 845.2 500.4z" }
    Ink { stroke: land.dark; line: 3.5; path: "M836 504l-14-18" }
    // the dragon
    Ink { fill: land.shore; path: "M690 262c10-50 40-90 96-120-4 26 2 42 16 56-22 4-30 14-30 32-20 2-30 14-32 34z" }
    Ink { fill: land.dark; path: "M440 316c50 6 90-10 130-34 50-26 120-26 170-24 24 0 36-16 54-28l-10-22 24 16c14-2 24 4 30 12l28 10-6 12-36 0c-16 20-34 40-70 48l10 22-16 4-20-22c-30 4-56 2-78-2l-14 26-16-2 4-28c-50 0-100 34-184 12z" }
    Ink { fill: land.dark; path: "M680 272c-4-60-30-110-70-146-36 12-70 36-96 66 28 0 42 10 44 32 26 0 38 14 36 36l20 18z" }
    Ink { fill: land.lamp; path: "M818.5 238a3.5 3.5 0 1 0 7 0a3.5 3.5 0 1 0 -7 0z" }
    Ink { fill: land.dark; path: "M706.1 220.4a9.9 9.9 0 1 0 19.8 0a9.9 9.9 0 1 0 -19.8 0zM710.8 230.8C702.5 233.9 701.4 246.4 700.9 252.6C692.1 253.7 692.1 262 698.3 262L733.7 262C739.9 262 739.9 253.7 731.1 252.6C730.6 246.4 729.5 233.9 721.2 230.8z" }
    Ink { fill: land.lamp; path: "M708 230c-12 0-20-8-34-6 8 12 22 14 36 12z" }
}
