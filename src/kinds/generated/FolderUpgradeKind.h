#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FolderUpgradeKind : int {
    /* 0 */ nothing, select_school, next_area, get_title, varnel, departure, common_action, home, town, old_lady,
    /* 10 */ leatherwork, slime_lovers, girl, priest, bully, dim_cave, workshop, cafeteria, mushroomAddict, forest_hut,
    /* 20 */ lostlorn_forest, lostlorn_forest2, camp, ranch, go_to_facility, school, main_street, arena, dormitory, alley,
    /* 30 */ slums, dubious_home, old_woman, drugstore, man, orphanage, mayors_house, cooking_recipe, bandit_hideout, knights_station,
    /* 40 */ training_area, library, laboratory, bishop, demonic_cellar, cellar, gourmet_house, traveller, sculptor, rockyroad,
    /* 50 */ priestess, shipyard, shipboard, magi_craftsman, moon_forest, spirit_spring, spirit_shrine, hat_man, courtyard, quiet_room,
    /* 60 */ innermost, desert, desert_lodging, village_chief, food_stalls, inn, valley, client, chiefs_house, valley_village,
    /* 70 */ trade, bestlas_house, sacrificial_altar, griffons_nest, quest, outside, square, repairsmithForge, swordsmithForge, spearsmithForge,
    /* 80 */ armorsmithForge, lakeside, basement_room, demon_empire, demons_castle, private_room, laboratory2, prison, you, akashic_record,
    /* 90 */ skill_book, spellbook, question_mark, equipment, upgrade, introduction, upgrade2, upgrade3, upgrade4, upgrade5,
    /* 100 */ upgrade6, upgrade7, upgrade8, upgrade9, upgrade10, release, upgrade11, inventory, upgrade12, upgrade13,
    /* 110 */ kind_woman, religiousCity, centralSquare, cathedral, libraryGeneral, libraryGrade2, libraryGrade3, oldChurch, bar, muscleGym,
    /* 120 */ abandonedTemple, forgottenAltar, cityGate, evilCity, mayorsMansion, mayorsRoom, area11_bar, clinic, poisonSwamp, crumblingHouse,
    /* 130 */ deadBirdsNest, grave, dragonsVillage, eldersHouse, eldersRoom, treatmentRoom, farmer, classyLady, teahouse, crater,
    /* 140 */ hermitsHouse, upgrade14, upgrade15, A13Plaza, A13BaseOfT, A13BaseOfP, A13BaseOfC, A13BaseOfG, A13Library, A13Venue,
    /* 150 */ A13MagicCityRuins, A13HatBoy, A13HatMan, A13JurySeats, A13Stage, A13_HelpT, A13_HelpP, A13_HelpC, Selection, A13AudienceSeats,
    /* 160 */ hiddenAlley, cemetery, A14foodVault, A14mansion, A14house, A14greatEatery, A14bakery, A14book, A14festivalHeadquarters, A14Plaza,
    /* 170 */ A14NoodleShop, A14MushroomFarm, A14WineCellar, placeholder173, placeholder174, placeholder175, placeholder176, placeholder177, placeholder178, placeholder179,
    /* 180 */ placeholder180, placeholder181,
};
// clang-format on
