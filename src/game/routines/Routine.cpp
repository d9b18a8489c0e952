/*
 * Ties one routine to the save, the conditions and the stats. Its levels and the habits assigned
 * by hand are references into the save, so changing them changes the save at once. The release
 * conditions decide whether the routine is there, the restrictions whether it can be used now. The
 * overrides at the end bind, unbind, reset and calculate its level effects in the summary of its
 * family.
 */
#include "game/routines/Routine.h"

#include <algorithm>

#include "game/dealings/Dealing.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Releasables.h"
#include "game/pages/Elements.h"
#include "game/routines/RoutineMasterData.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

// The base class and kind read data before the move into _data empties it. Whatever is initialized
// or run after that has to use _data.
Routine::Routine(Main& main, std::shared_ptr<const RoutineMasterData> data)
    : IReleaseComplete(main.SR.released_ability[data->kind], main.SR.completed_ability[data->kind]),
      kind(data->kind),
      _main(main),
      _data(std::move(data)),
      _level(main.SR.levels_ability[kind]),
      _permanentLevel(main.S.levels_ability[kind]),
      _agentNumManually(main.SR.habitNumManually_ability[kind]) {
  for (const EffectGrowth& effect : _data->newLevelEffects) _levelEffects.emplace_back(effect);
}

Routine::~Routine() = default;

int64_t Routine::PermanentLevel() const { return _permanentLevel; }

// Each level is lowered before the addition, so the sum can't pass HighestLevel or overflow: at
// 3.9e18 with a count of 0.5e18 it first drops to 3.5e18 and ends at 4e18. The two levels are
// capped independently.
void Routine::AddLevels(int64_t count) {
  count = std::min(count, HighestLevel);
  for (int64_t* level : {&_level, &_permanentLevel}) *level = std::min(*level, HighestLevel - count) + count;
}

void Routine::SetLevel(int64_t level) { _level = level; }

bool Routine::IsOn() const { return _main.S.isOn_ability[kind]; }
void Routine::SetIsOn(bool isOn) { _main.S.isOn_ability[kind] = isOn; }

Obstacle Routine::WhyNot() const { return ::WhyNot(_main, _data->restrictions); }
bool Routine::CanClick() const { return !WhyNot(); }

std::string Routine::Needs() const {
  return _data->restrictions.DetailWithoutColor(_main, ::Name(Word("comma")));
}

std::string Routine::LevelText() const {
  return Sentence(Word("level"), _main.numbers.tDigit(static_cast<double>(Level())));
}

void Routine::ApplyPopUp(PopUp& popUp) const {
  popUp.title = Name(kind);
  popUp.words = Description(kind);
  popUp.AddSection(Name(DomainOther::require), _data->restrictions.Detail(_main, "\n"));
}

std::string Routine::NextEffect(int64_t level) const {
  const std::string notice = _main.effectCalculator->Get(_data->group).Notice();
  return notice.empty() ? NextDetail(_levelEffects, _main, Level(), level, LevelEffectFactor()) : notice;
}

void Routine::Highlight(Highlights& highlights) const {
  for (const LevelEffect& effect : _levelEffects) effect.Highlight(highlights, true);
}

bool Routine::CanAllocateAgent() const {
  const ElementId page = _data->page;
  return IsReleased() && CanClick() &&
         (page == DomainElement::nothing || (_main.elements->IsShown(page) && _main.elements->CanOpen(page)));
}

// ---- Release

bool Routine::Requires() const {
  // The unlock flag is enough by itself, whatever the conditions say.
  return _main.S.unlocked_ability[kind] || _data->requireConditions.AnyAreTrue(_main, false);
}
// Releasables gets the routine first, so it is entered there even while the page is missing and
// nothing is logged.
void Routine::ReleasedAction() {
  // Many are released at the start of a life. They are only announced once the page of the routines is there.
  if (_main.releasables->Add(kind) && _main.SR.released_element[ElementKind::routine])
    _main.log->Add(Sentence(DomainSentence::UnlockAnnounce, Name(kind), Name(DomainElement::routine)));
}

// ---- Level effects

double Routine::LevelEffectFactor() const {
  // The first factor is the routine's own, the second that of its family: 1.5 and 2 make 3. The
  // effect of advSacredRitual2 is the first factor of the basic rituals.
  return _main.stats->MulValue(MultipleEffectKind::m_ability_effect, kind.Order) *
         _main.stats->MulValue(_data->familyEffect);
}

void Routine::AddEffectsToContainer(LevelEffectSummary& summary) { BindEffect(_levelEffects, summary); }
void Routine::RemoveEffectsFromContainer(LevelEffectSummary& summary) {
  UnbindEffect(_levelEffects, summary);
}
void Routine::ResetEffects() { Reset(_levelEffects); }
void Routine::CalculateEffects() {
  if (!_levelEffects.empty()) Calculate(_levelEffects, _main, Level(), LevelEffectFactor());
}
