import QtQuick
import Quellmar

// The Way Home: the door is open, and there are three bowls.
Ending {
    id: land

    Ink { fill: land.sun; path: "M858 236a42 42 0 1 0 84 0a42 42 0 1 0 -84 0z" }
    Ink { fill: land.farHills; path: "M0 300c120-50 240-50 360-10s260-20 380-10 170 0 260-20V600H0z" }
    Ink { fill: land.nearHills; path: "M0 380c200-50 400-30 560-20s300-20 440-10V600H0z" }
    Ink { fill: land.shore; path: "M420 282L438.7 323.8L429.9 323.8L448.6 359L436.5 359L454.1 385.4L424.4 385.4L424.4 392L415.6 392L415.6 385.4L385.9 385.4L403.5 359L391.4 359L410.1 323.8L401.3 323.8zM352 310L364.9 338.9L358.8 338.9L371.8 363.2L363.4 363.2L375.6 381.4L355 381.4L355 386L349 386L349 381.4L328.4 381.4L340.6 363.2L332.2 363.2L345.2 338.9L339.1 338.9zM936 280L956.4 325.6L946.8 325.6L967.2 364L954 364L973.2 392.8L940.8 392.8L940.8 400L931.2 400L931.2 392.8L898.8 392.8L918 364L904.8 364L925.2 325.6L915.6 325.6z" }
    Ink { fill: land.banks; path: "M0 450c260-40 640-40 1000-20V600H0z" }
    // the house
    Ink { fill: land.shore; path: "M770 170h30v80h-30z" }
    Ink { stroke: land.glint; line: 4; path: "M785 158c-16-18 16-28 2-48s14-26 8-42" }
    Ink { fill: land.wall; path: "M510 290H850V440H510z" }
    Ink { fill: land.dark; path: "M470 300L560 196H800L890 300z" }
    Ink { fill: land.shore; path: "M538 326h52v52h-52zM780 326h46v52h-46z" }
    Ink { stroke: land.wall; line: 3; path: "M564 326v52M538 352h52M803 326v52M780 352h46" }
    Ink { fill: land.lamp; path: "M622 318H736V440H622z" }
    Ink { fill: land.dark; path: "M736 318l28-8v140l-28-10z" }
    // the table
    Ink { fill: land.dark; path: "M628 392H730v7h-8v41h-6v-41h-74v41h-6v-41h-8z" }
    Ink { fill: land.white; path: "M633 377h26c0 9-5 15-13 15s-13-6-13-15zM666 377h26c0 9-5 15-13 15s-13-6-13-15zM699 377h26c0 9-5 15-13 15s-13-6-13-15z" }
    Ink { stroke: land.white; line: 2; path: "M646 369c-5-7 5-10 0-18M679 369c-5-7 5-10 0-18M712 369c-5-7 5-10 0-18" }
    Ink { fill: land.path; path: "M622 440H736c10 50-30 90-10 160H500c20-70 110-100 122-160z" }
    Ink { stroke: land.dark; line: 5; path: "M800 520v-52M850 516v-52M900 514v-52M950 514v-52M790 484l210-8M790 504l210-8" }
    Ink { fill: land.shore; path: "M0 510c120-20 250 10 330 90H0z" }
    Ink { fill: land.dark; path: "M598.5 483.5a13.5 13.5 0 1 0 27 0a13.5 13.5 0 1 0 -27 0zM604.7 498.1C594.3 502.2 592.2 526.2 590.2 551.1L601.6 551.1L601.6 574L608.9 574L609.9 551.1L614.1 551.1L615.1 574L622.4 574L622.4 551.1L633.8 551.1C631.8 526.2 629.7 502.2 619.3 498.1z" }
}
