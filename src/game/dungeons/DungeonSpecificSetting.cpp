/*
 * Completes the rows of the dungeon table with rules written in code, before a Main is at hand.
 * Stat factors and conditions are therefore stored as functions that get their Main when they are
 * called. SetUp goes through fixed dungeons, guardians, events and the two forest dungeons in
 * turn, and looks rows up with Find. A dungeon without a row is reported and skipped, and the rest
 * is still set up.
 */
#include "game/dungeons/DungeonSpecificSetting.h"

#include <memory>
#include <string>

#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/dungeons/GameEvents.h"
#include "game/dungeons/Guardians.h"
#include "game/dungeons/SpecificFactorToPlayerInDungeon.h"
#include "game/Main.h"
#include "game/platform/ProgressTargets.h"
#include "game/story/ContentConditions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/DungeonSentenceKind.h"
#include "kinds/generated/DungeonUnlockKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// Physical attack x 0.001.
struct WeakBlows : ISpecificFactorToPlayerInDungeon {
  // An attack of 2000 counts as 2. Magical attack is a status of its own and keeps the factor 1.
  double GetFactor(StatusId status) const override { return status == StatusKind::attack ? 0.001 : 1; }
  std::string GetLabel() const override { return Name(DomainOther::magnification_colon); }
  std::string GetContent() const override { return Name(DomainOther::PhysicalAttackReduction); }
};

// 1 % more of the five main stats for each titan point, which finished story steps give.
struct Titan_MagStats : ISpecificFactorToPlayerInDungeon {
  explicit Titan_MagStats(const Main& main) : _main(main) {}

  // The points are read at each call, so an object made earlier follows later gains.
  double GetFactor(StatusId status) const override {
    switch (status) {
      case StatusKind::maxHp:
      case StatusKind::attack:
      case StatusKind::m_attack:
      case StatusKind::defense:
      case StatusKind::m_defense:
        return Multiplier();
      default:
        return 1;
    }
  }
  std::string GetLabel() const override { return Name(DomainOther::GuardianBane_colon); }
  std::string GetContent() const override {
    return FormatText("{0:P0} ({1})", {Multiplier(), _main.S.titanPoint});
  }

 private:
  // 25 points give 1 + 25 * 0.01 = 1.25, which GetContent shows as a percentage of 125 with the 25
  // in brackets. Without points the factor is 1.
  double Multiplier() const { return 1 + _main.S.titanPoint * 0.01; }

  const Main& _main;
};

class SpecificSetting {
 public:
  SpecificSetting(MasterData& data, ContentReport& report) : _data(data), _report(report) {}

  void SetUp() {
    using enum DungeonKind;
    // The functions stored here capture nothing and make a new WeakBlows at each call.
    for (const DungeonId dungeon : {A13Fili, A13Dungeon1, A13Dungeon2, A13Dungeon3}) {
      if (DungeonMasterData* const row = Find(dungeon))
        row->MagnificationToPlayers = [](const Main&) { return std::make_shared<WeakBlows>(); };
    }
    for (const GuardianData& guardian : Guardians::All()) SetUpGuardian(guardian);
    for (const GameEvent& event : GameEvents()) {
      const auto dungeon = _data.ids.Find<DungeonKind>(event.dungeon);
      // An event whose dungeon name has no id is passed over without a remark from Find. A known
      // id without a row gets one.
      if (DungeonMasterData* const row = dungeon ? Find(*dungeon) : nullptr) SetUpEvent(*row, event);
    }
    SetUpLostlornForest(A2Dungeon2, UpgradeKind::A2EventH8,
                        {DungeonUnlockKind::lostlornForestDeep2, DungeonSentenceKind::LetsMoveOn},
                        {DungeonUnlockKind::lostlornForestDeep1, DungeonSentenceKind::LetsMoveOn});
    SetUpLostlornForest(
        A2Dungeon3, UpgradeKind::A2EventI5,
        {DungeonUnlockKind::lostlornForestAbyss2, DungeonSentenceKind::A2Dungeon3_unlockedAnnounce2},
        {DungeonUnlockKind::lostlornForestAbyss1, DungeonSentenceKind::A2Dungeon3_unlockedAnnounce});
  }

 private:
  // Returns null after the remark, so callers must check the result before they use the row.
  DungeonMasterData* Find(DungeonId dungeon) {
    DungeonMasterData* const row = _data.dungeons[dungeon];
    if (!row) _report.Remark("No table describes the dungeon " + std::string(dungeon.Name()) + '.');
    return row;
  }

  void SetUpGuardian(const GuardianData& guardian) {
    DungeonMasterData* const row = Find(guardian.dungeon);
    if (!row) return;
    row->reward.Add(GuardianKey_Dealing(guardian.key, guardian.dungeon));
    row->reward.Add(SaveTierDealing(guardian.tier));
    // Looks the key up in the Main of each check. The lambda holds a reference to `guardian`, and
    // the conditions below copy that reference, so the guardian data must live as long as the
    // conditions do.
    const auto keyOf = [&guardian](const Main& main) -> const Guardian::Key& {
      return (*main.guardians)[guardian.key]->key;
    };
    // True while at least one key is left. The second function supplies the text with the key's
    // detail.
    const auto hasKey =
        std::make_shared<DelegateCondition>([=](const Main& main) { return keyOf(main).Value() > 0; },
                                            [=](const Main& main) { return keyOf(main).Detail(); });
    // The dungeon and the instant action share this one condition object, so both are barred at
    // the same moment when the last key is gone.
    row->restrictions.Add(hasKey);
    if (InstantActionMasterData* const killAll = _data.instants[guardian.killAll])
      killAll->restrictions.Add(hasKey);
    // Titan_MagStats keeps a reference to the Main it is given and must not outlive it.
    row->MagnificationToPlayers = [](const Main& main) { return std::make_shared<Titan_MagStats>(main); };
  }

  // After `leaveTheTownB` the way can be unlocked at once, else only after `guide`.
  void SetUpLostlornForest(DungeonId dungeon, UpgradeId guide, DungeonUnlockInfo known,
                           DungeonUnlockInfo unknown) {
    DungeonMasterData* const row = Find(dungeon);
    if (!row) return;
    // `unknown` is this function's own copy. The restriction has to be added before the copy is
    // moved into the list below, and `known` doesn't get it.
    unknown.restrictions.Add(UpgradeCondition(guide, 0));
    // The condition of the second entry always holds, which makes it the fallback. It stands after
    // the entry for `leaveTheTownB` so that it doesn't take that one's place.
    row->unlockInfoList.Add(std::move(known), UpgradeCondition(UpgradeKind::leaveTheTownB, 0));
    row->unlockInfoList.Add(std::move(unknown), std::make_shared<TrueCondition>());
  }

  MasterData& _data;
  ContentReport& _report;
};

}  // namespace

// The SpecificSetting lives just for this call. What it sets up stays in the rows of `data`.
void SetUpDungeons(MasterData& data, ContentReport& report) { SpecificSetting(data, report).SetUp(); }
