#pragma once

#include "kinds/AnnouncementKind.h"
#include "kinds/DungeonSentenceKind.h"
#include "kinds/Ids.h"
#include "kinds/PopupKind.h"

// The small words with which the rules join the game's texts ("Not ...", "... or ...", "Lv 3"), and the few
// lines they say themselves. They are written in the tables like all others, so that every reader gets his
// own.
//
//   Sentence(SmallWords::Level, "3")               "Lv 3", "レベル3", "3级"
namespace SmallWords {

inline constexpr PopupKindId OK(PopupKind::unused1), Not(PopupKind::unused2), Or(PopupKind::unused3),
    ScenarioIsSelected(PopupKind::unused4), SoLong(PopupKind::unused5), NornDefeatsWolves(PopupKind::unused6),
    SwitchShortcuts(PopupKind::unused7), Template(PopupKind::unused8), Ruby(PopupKind::unused9),
    RubyPack(PopupKind::unused10), Default(PopupKind::unused11), Second(PopupKind::unused12),
    Info(PopupKind::unused13), Level(PopupKind::unused14), TimesOfMost(PopupKind::unused15),
    PerSecond(PopupKind::unused16), Comma(PopupKind::unused17), Summoned(PopupKind::unused18),
    General(PopupKind::unused19), Released(PopupKind::auto_equipping);

inline constexpr AnnouncementId DarkRitualIsDone(AnnouncementKind::placeholder24),
    Purchased(AnnouncementKind::placeholder25), LuckBonusIsReached(AnnouncementKind::placeholder26),
    Hello(AnnouncementKind::placeholder27), StartScreenReopens(AnnouncementKind::placeholder28);

inline constexpr DungeonSentenceId Dodged(DungeonSentenceKind::placeholder99),
    Critical(DungeonSentenceKind::placeholder100), On(DungeonSentenceKind::placeholder128),
    Off(DungeonSentenceKind::placeholder127), DungeonClear(DungeonSentenceKind::placeholder105),
    ObstacleIsGone(DungeonSentenceKind::placeholder106), NotWhileAway(DungeonSentenceKind::placeholder107),
    Locked(DungeonSentenceKind::placeholder108), Loot(DungeonSentenceKind::placeholder109),
    Further(DungeonSentenceKind::placeholder101), FileName(DungeonSentenceKind::placeholder102),
    FileType(DungeonSentenceKind::placeholder103);

}  // namespace SmallWords
