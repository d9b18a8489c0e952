/*
 * Keeps the board's quests in memory and mirrors each change into the save, so that both agree at
 * any time after loading. A refresh redraws the slots without a squad and sorts the visible ones,
 * while timers run the cooldown and set the mark for new quests. Which quests are in progress
 * isn't stored with them: it follows from the slots that the squads hold in the save.
 */
#include "game/quests/QuestEditor.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "game/allies/Allies.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/SerializedRandom.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"

RefreshQuestList::RefreshQuestList(Main& main)
    : ICooldown(main.S.RemainingTime_QuestRefleshing), _main(main) {}
float RefreshQuestList::MaxTime() const {
  // 72000 seconds are 20 hours; a speed of 2 makes it 10. Computed at each call, so a change of
  // the stat counts at once.
  return static_cast<float>(72000 / _main.stats->MulValue(SingleEffectKind::quest_refreshing_speed));
}

// The callbacks keep `this`, so the editor must stay at its address as long as they can be called.
QuestEditor::QuestEditor(Main& main) : refreshList(main), _main(main) {
  // Not earlier, since the difficulty of a quest can depend on stats.
  main.atStart.Add("the quests", [this] { LoadAll(); });
  main.timing.Called1psList.Add("new quests", WhenAway::GoesOn,
                                [this](float seconds) { refreshList.ElapseTime(seconds); });
  main.timing.Called10psList.Add("mark of new quests", WhenAway::Waits, [this] { CheckRefreshMark(); });
}

void QuestEditor::LoadAll() {
  // Also writes each quest back, which replaces a reward kind that is out of range in the save.
  for (int index = 0; index < Count(); ++index) ChangeQuest(Load(index), index);
  // A new save has slot 0 for every squad.
  for (int& quest : _main.S.quest_index_squad) {
    // Needs the loaded quests. Without it, a squad would hold an empty slot and be on its quest as
    // soon as one was drawn there.
    if (quest >= Count() || (quest >= 0 && _quests[quest].IsEmpty())) quest = -1;
  }
}

Quest QuestEditor::Load(int index) const {
  const ::Save& S = _main.S;
  return {S.intervals_quest[index], S.progressEffects_quest[index],
          CompleteEffect(_main, S.completeEffects_quest[index], S.value_completeEffect_quest[index])};
}

// Multiplier and Rank aren't saved; Load has the constructor derive them again.
void QuestEditor::Save(int index) {
  const Quest& quest = _quests[index];
  _main.S.intervals_quest[index] = quest.interval;
  _main.S.progressEffects_quest[index] = quest.progressEffect;
  _main.S.completeEffects_quest[index] = quest.completeEffect.kind;
  _main.S.value_completeEffect_quest[index] = quest.completeEffect.Value;
}

void QuestEditor::ChangeQuest(const Quest& quest, int index) {
  _quests.at(index) = quest;
  Save(index);
}

// Emptiness is tested first, so a slot without a quest is never in progress, even if a squad
// refers to it. An index outside the board throws.
QuestEditor::Condition QuestEditor::ConditionOf(int index) const {
  if (_quests.at(index).IsEmpty()) return Condition::empty;
  const auto& taken = _main.S.quest_index_squad;
  return std::ranges::find(taken, index) != taken.end() ? Condition::progressing : Condition::idle;
}

int QuestEditor::QuestSlotNum() const {
  return std::clamp(_main.stats->Slots(SlotKind::questSlot), 0, Count());
}

void QuestEditor::Refresh() {
  if (!refreshList.Available()) return;
  refreshList.ResetTime();
  _main.readContainer->At(ReadKind::quest_refresh).ResetUnread();
  RefleshAllQuset();
}

void QuestEditor::RefleshAllQuset() {
  {
    // The block limits the life of `luck` to the draws, which use the same generator; sorting and
    // logging come after it.
    const SerializedRandom luck(_main.process.random, _main.S.questSeed,
                                InitialSeed(_main.S.birthDate, InitialSeeds::Quest));
    // Covers the hidden slots too, so that one unlocked later can already hold a quest.
    for (int index = 0; index < Count(); ++index) {
      if (ConditionOf(index) != Condition::progressing) ChangeQuest(Quest::CreateRandomly(_main), index);
    }
  }
  SortQuest();
  // Stops at the largest int instead of overflowing.
  if (int& updates = _main.S.quest_update_num; updates < std::numeric_limits<int>::max()) ++updates;
  _main.log->Add(Sentence(DomainSentence::RefreshedQuest));
}

// The shortest first, among the visible quests that aren't in progress.
void QuestEditor::SortQuest() {
  // Remembers the free slots, so that the sorted copies go back into just these. If slot 1 is in
  // progress and slots 0, 2 and 3 hold H4, M5 and H1, they become M5, H1 and H4, and slot 1 stays.
  std::vector<int> places;
  std::vector<Quest> quests;
  for (int index = 0; index < QuestSlotNum(); ++index) {
    if (ConditionOf(index) == Condition::progressing) continue;
    places.push_back(index);
    quests.push_back(_quests[index]);
  }
  std::ranges::stable_sort(quests, {}, &Quest::Interval);
  for (size_t i = 0; i < places.size(); ++i) ChangeQuest(quests[i], places[i]);
}

// While the feature is locked, the mark is kept read. During the cooldown it is left as it is.
void QuestEditor::CheckRefreshMark() {
  ReadElement& mark = _main.readContainer->At(ReadKind::quest_refresh);
  if (!_main.SR.released_element[ElementKind::quest_party]) {
    mark.Read();
  } else if (refreshList.Available()) {
    mark.Unread();
  }
}

std::shared_ptr<const IPopUpInfo> QuestEditor::Info(int index) const {
  return MakePopUpInfo([this, index](PopUp& popUp) {
    // Looked up when the pop-up is filled, not when it is made, so it shows the quest that is in
    // the slot by then.
    if (ConditionOf(index) == Condition::empty) {
      popUp.title = Name(OtherId(OtherKind::Empty));
      return;
    }
    const Quest& quest = _quests.at(index);
    popUp.title = quest.Name(_main);
    popUp.AddSection(Name(Word("time")), quest.IntervalStr());
    popUp.AddSection(Name(OtherId(OtherKind::ProgressEffect_quest_label)), quest.ProgressDetail());
    popUp.AddSection(Name(OtherId(OtherKind::reward_label)), quest.completeEffect.Detail(_main, 1));
    popUp.AddSection(Name(OtherId(OtherKind::stamina_label)), quest.StaminaDetail(_main));
  });
}

std::shared_ptr<const IPopUpInfo> QuestEditor::RefreshInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Sentence(DomainSentence::RefreshQuest_Label);
    popUp.words = refreshList.Available() ? Sentence(DomainSentence::RefreshQuest_ExplanationAvailable)
                                          : Sentence(DomainSentence::RefreshQuest_ExplanationInavailable,
                                                     DoubleTimeToDate(refreshList.RemainTime()));
  });
}

std::shared_ptr<const IPopUpInfo> QuestEditor::EffectInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(OtherId(OtherKind::Effect_Summary_Label));
    popUp.words = _main.quests->effects.GetSummary();
  });
}
