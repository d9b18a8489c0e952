/*
 * Sends squads of allies on quests and moves them forward, by a call each second in play or in
 * whole minutes after an absence. A squad's state lies in the save under its index, and its quest
 * is an index into the board, with -1 for none. The editor keeps one selected squad; Start gives
 * it a quest through AssignQuest, GetProgress then works through the intervals, and Complete or
 * GiveUp ends in Detach, which empties the board slot and resets the squad.
 */
#include "game/quests/Squads.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

#include "engine/Text.h"
#include "game/allies/Allies.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/MathUtility.h"
#include "game/pages/ReadElement.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/quests/Quests.h"
#include "game/save/Option.h"
#include "game/shop/ConsumeItems.h"
#include "game/stats/Stats.h"
#include "game/texts/NumberText.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/QuestCompleteEffectKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/IdList.h"

namespace {

// The quest time that one finished interval is worth, whether it took one or two minutes to pass.
constexpr float BaseProgressInterval = 60;
constexpr double HighestRubyFactor = 5;

float ProgressInterval(double stamina) {
  return stamina > 0 ? BaseProgressInterval : 2 * BaseProgressInterval;
}

}  // namespace

// ---- One squad

Squad::Squad(Main& main, int a_index)
    : ICooldown(main.S.remain_time_squad[a_index]), index(a_index), _main(main) {}

std::string Squad::Name() const {
  const std::string& name = _main.S.names_squad[index];
  return name.empty() ? Sentence(Word("squadName"), PlaceNumber(index + 1)) : name;
}

void Squad::SetName(const std::string& name) { _main.S.names_squad[index] = CleanName(name); }

std::vector<AllyId>& Squad::Members() const { return _main.S.members_squad.at(index); }

// Summed anew at each call, so the full stamina shifts along with the allies' stats. Members
// without an Ally object count as 0.
double Squad::Power() const {
  double power = 0;
  for (const AllyId member : Members()) {
    if (const Ally* const ally = (*_main.allies)[member]) power += ally->GetStatsInQuest();
  }
  return power;
}

// An index outside the board and an empty slot both read as no quest, so callers need only test
// for null.
const Quest* Squad::GetQuest() const {
  const int quest = _main.S.quest_index_squad[index];
  const QuestEditor& board = _main.quests->board;
  return quest >= 0 && quest < board.Count() && !board[quest].IsEmpty() ? &board[quest] : nullptr;
}

double Squad::RemainingStamina() const { return _main.S.remain_stamina_squad[index]; }
void Squad::Recover() { _main.S.remain_stamina_squad[index] = Power(); }

// Caps the stamina at the new, lower power: 80 left with a power of 60 becomes 60, while 40 left
// stays 40.
void Squad::CutStamina() {
  double& stamina = _main.S.remain_stamina_squad[index];
  stamina = DomainValue(stamina, Power(), 0);
}

// Plays the quest forward without changing or spending anything. The running interval is covered
// by RemainTime, so the loop starts one interval further on. With 180 seconds to do, none done, 30
// left on the timer, stamina 15, a cost of 10 and no recovery, the later intervals start with 5
// and -5 stamina: 30 + 60 + 120 = 210 seconds.
float Squad::WholeRemainTime() const {
  const Quest* const quest = GetQuest();
  if (!quest || CanComplete()) return 0;
  float seconds = RemainTime();
  double stamina = RemainingStamina();
  for (float done = _main.S.sum_time_squad[index] + BaseProgressInterval; done < quest->Interval();
       done += BaseProgressInterval) {
    stamina -= quest->StaminaPerOneJudgement();
    if (CanAutoRecover(stamina)) stamina = Power();
    seconds += ProgressInterval(stamina);
  }
  return seconds;
}

// Moves in steps, as the summed time changes only when an interval ends.
double Squad::Progress() const {
  const Quest* const quest = GetQuest();
  return quest ? DomainValue(_main.S.sum_time_squad[index] / quest->Interval(), 1, 0) : 0;
}

float Squad::MaxTime() const { return ProgressInterval(RemainingStamina()); }

// Ends at most one interval per call, however many seconds come in. The effect of the interval is
// given first, then its stamina is paid.
void Squad::GetProgress(float seconds) {
  const Quest* const quest = GetQuest();
  if (!quest || CanComplete()) return;
  ElapseTime(seconds);
  if (!Available()) return;
  quest->GetProgressEffect(_main);
  double& stamina = _main.S.remain_stamina_squad[index];
  stamina = std::max(stamina - quest->StaminaPerOneJudgement(), 0.0);
  // Stamina must be settled before the timer restarts, because MaxTime depends on it: a refill
  // here spares the squad a double interval.
  AutoRecover();
  ResetTime();
  float& done = _main.S.sum_time_squad[index];
  // Stops at the length of the quest: with 90 seconds to do, the second interval goes from 60 to
  // 90, not to 120.
  done = std::min(done + BaseProgressInterval, quest->Interval());
}

// Feeds in one minute at a time because GetProgress ends no more than one interval per call. What
// is left below a minute is not used: 150 seconds make two steps. An exhausted squad has a timer
// of two minutes.
void Squad::DoOfflineBonus(float seconds) {
  for (; seconds >= BaseProgressInterval && IsProgressing() && !CanComplete();
       seconds -= BaseProgressInterval)
    GetProgress(BaseProgressInterval);
}

bool Squad::IsOnAutoRecover() const { return _main.S.auto_recover_squad[index]; }
void Squad::SetAutoRecover(bool isOn) { _main.S.auto_recover_squad[index] = isOn; }

// Before the consumable is spent, this needs the switch on, no stamina left and one that can be
// used. Once it is spent for this quest, the answer is yes at any stamina, even with the switch
// off.
bool Squad::CanAutoRecover(double stamina) const {
  return _main.S.used_auto_recover_squad[index] ||
         (IsOnAutoRecover() && stamina <= 0 &&
          (*_main.consumeItems)[PermanentResourceKind::autoRecoverSquad].CanUse());
}

// Spends one consumable at the first refill and remembers it; later refills of the same quest are
// free until AssignQuest clears the flag.
void Squad::AutoRecover() {
  if (!CanAutoRecover(RemainingStamina())) return;
  bool& used = _main.S.used_auto_recover_squad[index];
  if (!used) (*_main.consumeItems)[PermanentResourceKind::autoRecoverSquad].Use();
  used = true;
  Recover();
}

bool Squad::CanComplete() const {
  const Quest* const quest = GetQuest();
  return quest && _main.S.sum_time_squad[index] >= quest->Interval();
}

// The power adds its 0.9th power times 0.0001: 10000 gives about 3981 * 0.0001, so a factor near
// 1.4 before the stats multiply it. For rubies the product is capped at 5.
double Squad::CompleteEffectFactor() const {
  const double factor =
      _main.stats->MulValue(SingleEffectKind::quest_complete_effect) * (1 + std::pow(Power(), 0.9) * 0.0001);
  const Quest* const quest = GetQuest();
  const bool paysRubies = quest && quest->completeEffect.kind == QuestCompleteEffectKind::premiumCurrency;
  return paysRubies ? std::min(factor, HighestRubyFactor) : factor;
}

void Squad::Complete() {
  if (!CanComplete()) return;
  const CompleteEffect reward = GetQuest()->completeEffect;
  // Taken once, before the reward takes effect: a reward may raise the very multiplier that is
  // read here, and the log and the effect must use the same number.
  const double factor = CompleteEffectFactor();
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, reward.Detail(_main, factor)));
  reward.GetEffect(_main, factor);
  // Stops at the largest int, since going beyond it would be undefined behaviour.
  if (int& done = _main.S.quest_clear_num; done < std::numeric_limits<int>::max()) ++done;
  Detach();
}

// A quest may finish while the player is asked whether to give it up.
void Squad::GiveUp() {
  if (IsProgressing() && !CanComplete()) Detach();
}

// Ends the quest and empties its slot.
void Squad::Detach() {
  // Has to come first, as AssignQuest overwrites the index that tells which slot to empty.
  _main.quests->board.CreateEmptyQuest(_main.S.quest_index_squad[index]);
  AssignQuest(-1);
}

// Serves both the start and the end of a quest. Stamina is filled before the timer is reset, so
// that the first interval isn't a double one. The mark is updated because the squad may just have
// given up the last finished quest.
void Squad::AssignQuest(int quest) {
  Recover();
  ResetTime();
  _main.S.quest_index_squad[index] = quest;
  _main.S.sum_time_squad[index] = 0;
  _main.S.used_auto_recover_squad[index] = false;
  _main.quests->squads.UpdateCanClaimReadMark();
}

std::shared_ptr<const IPopUpInfo> Squad::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    const auto add = [&](OtherKind label, std::string text) {
      // The leading colons are needed: inside the class, Squad::Name hides the free function.
      popUp.AddSection(::Name(OtherId(label)), std::move(text));
    };
    const Quest* const quest = GetQuest();
    const std::string power = _main.numbers.tDigit(Power());
    popUp.title = Name();
    popUp.AddSection("", JoinNames(Members()));
    add(OtherKind::quest_information_label,
        quest ? quest->QuestSummary(_main) : ::Name(OtherId(OtherKind::Empty)));
    add(OtherKind::stamina_label, quest ? _main.numbers.tDigit(RemainingStamina()) + '/' + power : power);
    if (!quest) return;
    add(OtherKind::ProgressSlider_quest, DoubleTimeToDate(RemainTime()));
    add(OtherKind::CompleteSlider_quest, DoubleTimeToDate(WholeRemainTime()));
    add(OtherKind::multiplier_to_complete_effect_label,
        FormatNumber(100 * CompleteEffectFactor(), "N1") + '%');
  });
}

// ---- All of them

SquadEditor::SquadEditor(Main& main) : _main(main) {
  // One squad for each member list in the save. The callbacks below capture this object, so it
  // must stay where it is.
  for (int index = 0; index < static_cast<int>(main.S.members_squad.size()); ++index) {
    _squads.emplace_back(main, index);
  }
  main.party->squadOf = [this](AllyId ally) -> std::optional<std::string> {
    for (const Squad& squad : _squads) {
      if (IdList(squad.Members()).Contains(ally)) return squad.Name();
    }
    return std::nullopt;
  };
  main.timing.Called1psList.Add("squads", WhenAway::Elsewhere, [this] {
    // Comes before the progress, so a squad that has just been locked gains nothing in this
    // second.
    DetachLocked();
    for (Squad& squad : _squads) squad.GetProgress(1);
  });
  // GetProgress can finish a quest but doesn't touch the mark, so it is brought up to date here.
  main.timing.Called1p10sList.Add("mark of done quests", WhenAway::Waits,
                                  [this] { UpdateCanClaimReadMark(); });
  main.whileAway.atOnce.Add(TimePlace::squads, [this](float seconds) {
    for (Squad& squad : _squads) squad.DoOfflineBonus(seconds);
  });
}

// The lower bound also keeps DetachLocked from turning a negative number into a huge size_t.
int SquadEditor::SquadSlotNum() const {
  return std::clamp(_main.stats->Slots(SlotKind::squadSlot), 0, static_cast<int>(_squads.size()));
}

// A squad beyond the unlocked ones loses its quest, which stays on the board.
void SquadEditor::DetachLocked() {
  for (size_t index = SquadSlotNum(); index < _squads.size(); ++index)
    _main.S.quest_index_squad[static_cast<int>(index)] = -1;
}

void SquadEditor::UpdateCanClaimReadMark() {
  ReadElement& mark = _main.readContainer->At(ReadKind::quest_complete);
  if (std::ranges::any_of(_squads, &Squad::CanComplete)) {
    mark.ForceUnread();
  } else {
    mark.Read();
  }
}

Squad* SquadEditor::GetSelectedSquad() { return _selectedIndex < 0 ? nullptr : &_squads.at(_selectedIndex); }

void SquadEditor::Select(const Squad& squad) {
  if (CanSelect(squad)) _selectedIndex = squad.index;
}

// Asks CanSelect again, because Open can also select a squad that is empty or busy.
bool SquadEditor::CanStart(int quest) {
  const Squad* const squad = GetSelectedSquad();
  return squad && CanSelect(*squad) && _main.quests->board.ConditionOf(quest) == QuestEditor::Condition::idle;
}

void SquadEditor::Start(int quest) {
  if (!CanStart(quest)) return;
  GetSelectedSquad()->AssignQuest(quest);
  Cancel();
}

std::vector<const Ally*> SquadEditor::Candidates() const {
  std::vector<const Ally*> candidates;
  for (const AllyId kind : AllyId::All()) {
    const Ally* const ally = (*_main.allies)[kind];
    if (ally && ally->data.CanJoinQuest && ally->Obtained()) candidates.push_back(ally);
  }
  return candidates;
}

bool SquadEditor::IsMember(AllyId ally) {
  const Squad* const squad = GetSelectedSquad();
  return squad && IdList(squad->Members()).Contains(ally);
}

bool SquadEditor::CanAdd(const Ally& ally) {
  const Squad* const squad = GetSelectedSquad();
  return squad && !squad->IsProgressing() && _main.party->IsFree(ally.kind);
}

void SquadEditor::Add(const Ally& ally) {
  if (CanAdd(ally)) GetSelectedSquad()->Members().push_back(ally.kind);
}

bool SquadEditor::CanRemove(AllyId ally) {
  const Squad* const squad = GetSelectedSquad();
  // IsMember is false without a selected squad, so it must be tested before the pointer is used.
  return IsMember(ally) && !(squad->IsProgressing() && squad->Members().size() < 2);
}

void SquadEditor::Remove(AllyId ally) {
  if (!CanRemove(ally)) return;
  Squad& squad = *GetSelectedSquad();
  IdList(squad.Members()).Remove(ally);
  // Only needed during a quest; an idle squad gets its full stamina when it is next assigned.
  if (squad.IsProgressing()) squad.CutStamina();
}

// Unless the option is on, allies in a party template are passed over. Add checks each one again,
// so those who aren't free are skipped.
void SquadEditor::AddAll() {
  const bool toTakeAll = IsOn(_main, OptionKind::includeAlliesInPartyTemplateAtAddAll);
  for (const Ally* const ally : Candidates()) {
    if (toTakeAll || !_main.partyTemplates->Includes(ally->kind)) Add(*ally);
  }
}

void SquadEditor::ResetMember() {
  Squad* const squad = GetSelectedSquad();
  // An empty list must stop here: resizing it to 1 during a quest would invent a member.
  if (!squad || squad->Members().empty()) return;
  // A squad on a quest keeps its first member, as somebody has to carry on.
  squad->Members().resize(squad->IsProgressing() ? 1 : 0);
  if (squad->IsProgressing()) squad->CutStamina();
}
