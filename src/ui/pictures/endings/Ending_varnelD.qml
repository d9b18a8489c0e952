import QtQuick
import Quellmar

// The Four Teachers: earth, water, fire and wind stand at the spring, and are asked a fifth question.
Ending {
    id: land

    Ink { fill: land.sun; path: "M550 250a120 120 0 1 0 240 0a120 120 0 1 0 -240 0z" }
    Ink { fill: land.farHills; path: "M0 290c110-70 230-70 330-20s200 70 340 60 220-70 330-90V600H0z" }
    Ink { fill: land.nearHills; path: "M0 390c220-40 700-30 1000-10V600H0z" }
    Ink { fill: land.shore; path: "M330 296L346.3 332.5L338.6 332.5L355 363.2L344.4 363.2L359.8 386.2L333.8 386.2L333.8 392L326.2 392L326.2 386.2L300.2 386.2L315.6 363.2L305 363.2L321.4 332.5L313.7 332.5zM270 322L281.2 347.1L275.9 347.1L287.2 368.2L279.9 368.2L290.5 384L272.6 384L272.6 388L267.4 388L267.4 384L249.5 384L260.1 368.2L252.8 368.2L264.1 347.1L258.8 347.1zM968 300L985 338L977 338L994 370L983 370L999 394L972 394L972 400L964 400L964 394L937 394L953 370L942 370L959 338L951 338z" }
    Ink { fill: land.banks; path: "M0 470c300-50 700-50 1000-10V600H0z" }
    Ink { fill: land.water; path: "M400 456a270 52 0 1 0 540 0a270 52 0 1 0 -540 0z" }
    Ink { stroke: land.glint; line: 2.5; path: "M480 458h60M590 474h70M720 462h80M690 488h50M830 470h50" }
    // earth
    Ink { fill: land.shore; path: "M420 436l8-90 26-22 4-48 34-18 34 20 2 48 22 26 6 84z" }
    Ink { fill: land.wall; path: "M476 292a4 4 0 1 0 8 0a4 4 0 1 0 -8 0zM502 292a4 4 0 1 0 8 0a4 4 0 1 0 -8 0z" }
    Ink { stroke: land.dark; line: 3; path: "M450 360l24 14-6 30M524 366l-14 24" }
    // water
    Ink { fill: land.deep; path: "M612 210c26 60 52 110 52 160 0 34-22 56-52 56s-52-22-52-56c0-50 26-100 52-160z" }
    Ink { fill: land.wall; path: "M596 316a4 4 0 1 0 8 0a4 4 0 1 0 -8 0zM620 316a4 4 0 1 0 8 0a4 4 0 1 0 -8 0z" }
    Ink { stroke: land.glint; line: 3; path: "M580 376c10-10 20 10 32 0s22 10 32 0" }
    // fire
    Ink { fill: land.lamp; path: "M734 426c-34 0-54-26-54-60 0-60 44-80 44-160 30 24 44 60 42 96 8-6 12-14 14-26 10 24 12 56 10 90-2 34-22 60-56 60z" }
    Ink { fill: land.sun; path: "M734 418c-16 0-26-10-26-24 0-16 14-26 26-48 12 22 26 32 26 48 0 14-10 24-26 24z" }
    Ink { fill: land.dark; path: "M718 318a4 4 0 1 0 8 0a4 4 0 1 0 -8 0zM742 318a4 4 0 1 0 8 0a4 4 0 1 0 -8 0z" }
    // wind
    Ink { stroke: land.shore; line: 11; path: "M812 282c24 14 84 14 108-4M818 318c22 12 70 12 92-2M828 352c18 10 50 10 68-2M840 384c12 8 30 8 42-2M854 414l14 2" }
    Ink { fill: land.shore; path: "M830 240a36 28 0 1 0 72 0a36 28 0 1 0 -72 0z" }
    Ink { fill: land.wall; path: "M848 240a4 4 0 1 0 8 0a4 4 0 1 0 -8 0zM872 240a4 4 0 1 0 8 0a4 4 0 1 0 -8 0z" }
    Ink { fill: land.shore; path: "M0 530c160-30 300-20 440 10 100 20 360-10 560 30v30H0z" }
    Ink { fill: land.dark; path: "M644 494.8a16 16 0 1 0 31.9 0a16 16 0 1 0 -31.9 0zM651.6 511.6C638.2 516.6 636.5 536.8 635.6 546.9C621.4 548.6 621.4 562 631.4 562L688.6 562C698.6 562 698.6 548.6 684.4 546.9C683.5 536.8 681.8 516.6 668.4 511.6z" }
    Ink { stroke: land.dark; line: 9; path: "M678 522l16-22 4-28" }
}
