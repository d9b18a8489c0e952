/*
 * Runs the guardians' keys, which refill with time and are spent by clears, by the instant action
 * or before a ritual. Each Key works directly on a counter in the save, so the clear reward, which
 * lowers the same counter itself, is seen at once. Guardians owns the guardians and hooks them
 * into the game: a timed call refills the keys, and the dark ritual gets an action that spends
 * them and texts about those left over. Clears extrapolated for an absence must pass SettleClears
 * before the reward takes its key.
 */
#include "game/dungeons/Guardians.h"

#include <algorithm>
#include <array>

#include "engine/Cast.h"
#include "game/actions/InstantActions.h"
#include "game/battle/Enemy.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/routines/DarkRitual.h"
#include "game/save/Option.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Searches by whichever GuardianData field `what` points to, so one function serves the three
// operators[]. The pointer stays valid because the deque gets no more elements after the
// constructor.
template <class Kind>
Guardian* Find(std::deque<Guardian>& guardians, Id<Kind> GuardianData::*what, Id<Kind> id) {
  const auto found =
      std::ranges::find_if(guardians, [&](const Guardian& guardian) { return guardian.data.*what == id; });
  return found == guardians.end() ? nullptr : &*found;
}

}  // namespace

// ---- The key

Guardian::Key::Key(Main& main, const GuardianData& guardian)
    : ICooldown(main.S.remainTime_hourlyResource[guardian.key]),
      _main(main),
      _guardian(guardian),
      _value(main.S.currentValue_hourlyResource[guardian.key]) {}

int64_t Guardian::Key::Max() const {
  return _main.S.clearNum_dungeon[_guardian.dungeon] > 0 ? _main.SR.rank + 1 : 1;
}

void Guardian::Key::Add(int64_t value) {
  // Keys above the limit are lost: 5 added to 2 with a limit of 3 gives 3. The inner max keeps the
  // upper bound from falling below 0, since std::clamp needs ordered bounds.
  _value = std::clamp<int64_t>(Value() + value, 0, std::max<int64_t>(Max(), 0));
}

void Guardian::Key::GoOn(float seconds) {
  const int64_t most = Max();
  // The limit depends on the rank and the clears, so it can drop below the stored number. Adding 0
  // clamps the number to it.
  if (_value < 0 || _value > most) Add(0);
  // In play the next hour begins when a key is used. An absence doesn't wait for that.
  if (_value >= most && _main.PlayerIsHere()) return;
  // One call can cover several hours after an absence: 5 hours with 1 of 3 keys fill up to 3.
  if (const int hours = ElapseTimeOverflow(seconds); hours > 0) Add(hours);
}

std::string Guardian::Key::Detail() const {
  return Name(_guardian.key) + " : 1 (" + std::to_string(Value()) + '/' + std::to_string(Max()) +
         (Value() < Max() ? " ..." + DoubleTimeToDate(RemainTime()) : "") + ')';
}

// ---- The guardian

void Guardian::KillAll() {
  // The count is fixed before the keys are spent, since Add changes Value(). Without an entry for
  // the enemy the keys are still spent and the defeats counted, but nothing drops.
  const int count = Saturate<int>(static_cast<double>(key.Value()));
  _main.log->Add(Sentence(DomainSentence::KilledEnemyXTimesAnnounce, Name(data.enemy), count));
  key.Add(-count);
  const Enemy* const enemy = (*_main.enemies)[data.enemy];
  for (int i = 0; enemy && i < count; ++i) enemy->dropList.GetDrop(_main, nullptr);
  CountDefeats(_main, data.enemy, count);
}

bool Guardian::CanKillAll() const {
  const InstantAction* const action = (*_main.instantActions)[data.killAll];
  // Unlike GuardianKeySentence this doesn't ask IsActive(), but both want at least one recorded
  // defeat of the enemy.
  return action && !action->WhyNot() && _main.S.defeated_enemy[data.enemy] > 0;
}

std::string Guardian::KillAllExplanation() const {
  std::string text = Sentence(DomainSentence::KillAllEnemySentence, Name(data.enemy)) + "\n - " +
                     Name(data.key) + ": " + _main.numbers.tDigit(static_cast<double>(key.Value()));
  const Enemy* const enemy = (*_main.enemies)[data.enemy];
  const IDrop* const sin = enemy ? enemy->dropList.EnvySin() : nullptr;
  if (!sin || !_main.SR.released_element[ElementKind::envy_ability]) return text;
  const float chance = std::clamp(sin->Probability(_main, nullptr), 0.f, 100.f);
  return text + "\n - " + Sentence(DomainSentence::XXX_drop_chance, Name(DomainResource::sin)) + ": " +
         _main.numbers.tDigit(chance, {.decimal_point = 1, .removeZero = true}) + '%';
}

std::string Guardian::GuardianKeySentence() const {
  const InstantAction* const action = (*_main.instantActions)[data.killAll];
  if (!action || !action->IsActive() || key.Value() < 1 || _main.S.defeated_enemy[data.enemy] == 0) return {};
  std::string text =
      Name(data.key) + Name(DomainOther::left_key) + _main.numbers.tDigit(static_cast<double>(key.Value()));
  if (!action->data.restrictions.AllAreTrue(_main, true))
    text += '\n' + Sentence(DomainSentence::GuardianKillAllRequirementIsntMet);
  return text;
}

int Guardian::SettleClears(int clears) {
  // Example: 10 clears with 4 keys make 4 visits. The four counters, which must already include
  // all 10, go down by 6, the keys go from 4 to 1, and the bulk drop pays for 4.
  const int visits = static_cast<int>(std::min<int64_t>(clears, key.Value()));
  for (int* count : {&_main.S.clearNum_dungeon[data.dungeon], &_main.SR.clearNum_Dungeon[data.dungeon],
                     &_main.S.defeated_enemy[data.enemy], &_main.SR.defeated_enemy[data.enemy]})
    *count = std::max(*count - (clears - visits), 0);
  // Must return before the next line: with no visits, Add(1 - 0) would give a key away.
  if (visits == 0) return 0;
  key.Add(1 - visits);
  if (const Enemy* const enemy = (*_main.enemies)[data.enemy]) enemy->dropList.GetDropInBulk(_main, visits);
  return visits;
}

// ---- All five

std::span<const GuardianData> Guardians::All() {
  // Guardian and Key keep references into this table, so it needs static storage.
  static constexpr std::array guardians = {
      GuardianData{DungeonKind::guardianDungeon1, GuardianKeyKind::key1_destroyer, EnemyKind::guardian1,
                   InstantKind::kill_all_guardian1, 7},
      GuardianData{DungeonKind::guardianDungeon2, GuardianKeyKind::key2_hermit, EnemyKind::guardian2,
                   InstantKind::kill_all_guardian2, 9},
      GuardianData{DungeonKind::guardianDungeon3, GuardianKeyKind::key3_arbitrator, EnemyKind::guardian3,
                   InstantKind::kill_all_guardian3, 11},
      GuardianData{DungeonKind::guardianDungeon4, GuardianKeyKind::key4_creator, EnemyKind::guardian4,
                   InstantKind::kill_all_guardian4, 13},
      GuardianData{DungeonKind::guardianDungeon5, GuardianKeyKind::key5_dominator, EnemyKind::guardian5,
                   InstantKind::kill_all_guardian5, 15}};
  return guardians;
}

// The callbacks hold `this`, so the object must stay where it is and outlive the lists that it
// joins.
Guardians::Guardians(Main& main) : _main(main) {
  for (const GuardianData& guardian : All()) _guardians.emplace_back(main, guardian);

  main.timing.Called50psList.Add("the guardians' keys", WhenAway::GoesOn, [this](float seconds) {
    for (Guardian& guardian : _guardians) guardian.key.GoOn(seconds);
  });
  main.darkRitual->beforeAscendActionList.Add("the guardians", [this] { KillAllGuardiansForAscend(); });
  main.darkRitual->reminders.emplace_back([this] { return AllKeySentences(); });
  main.darkRitual->warnings.emplace_back([this] {
    // Example: one guardian with 4 keys and another with 1 lose 3 + 0. A sentence that isn't empty
    // implies at least one key, so no term is negative.
    int64_t lost = 0;  // rank 0 has room for one of each
    for (const Guardian& each : _guardians)
      if (!KillsBeforeRitual(each) && !each.GuardianKeySentence().empty()) lost += each.key.Value() - 1;
    return lost > 0 ? Name(OtherId(OtherKind::Guardian_key)) + " " + std::to_string(lost) : "";
  });
}

Guardian* Guardians::operator[](EnemyId enemy) { return Find(_guardians, &GuardianData::enemy, enemy); }
Guardian* Guardians::operator[](DungeonId dungeon) {
  return Find(_guardians, &GuardianData::dungeon, dungeon);
}
Guardian* Guardians::operator[](GuardianKeyId key) { return Find(_guardians, &GuardianData::key, key); }

// The kill, the reminder and the warning share this test, so a guardian's keys are either used up
// or reported, not both.
bool Guardians::KillsBeforeRitual(const Guardian& guardian) const {
  // The option is on by default, also before it is bought and shown.
  return _main.S.purchasedNum_RubyItem[RubyItemKind::killAllGuariansBeforeRitual] > 0 &&
         IsOn(_main, OptionKind::killGuardianBeforeRitual) && guardian.CanKillAll();
}

void Guardians::KillAllGuardiansForAscend() {
  for (Guardian& guardian : _guardians)
    if (KillsBeforeRitual(guardian)) guardian.KillAll();
}

std::string Guardians::AllKeySentences() const {
  std::string text;
  for (const Guardian& guardian : _guardians)
    if (!KillsBeforeRitual(guardian)) text = AddAfterEnter(text, guardian.GuardianKeySentence());
  return text;
}

std::shared_ptr<Normal_Dealing> GuardianKey_Dealing(GuardianKeyId key, DungeonId) {
  return std::make_shared<Free_Dealing>(
      [=](Main& main, double) {
        // Takes one key whatever amount is passed in, and writes to the counter that Guardian::Key
        // refers to. SettleClears leaves one key over for this step; the floor at 0 holds if there
        // is none.
        int64_t& keys = main.S.currentValue_hourlyResource[key];
        keys = std::max<int64_t>(keys - 1, 0);
      },
      [=](const Main&, double) { return Name(key) + " : -1"; }, true);
}
