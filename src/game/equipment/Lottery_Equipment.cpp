/*
 * Draws an effect into the save at once and puts it in force only when the animation ends. Until
 * then a slot being drawn is one where the saved effects differ from `_current`, and that
 * difference tells Flicker which slots to change. DoLotteryIfEmpty starts the animation, Tick
 * drives it and Finish copies the saved effects into `_current`.
 */
#include "game/equipment/Lottery_Equipment.h"

#include "game/battle/AdditionalEffects.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/SerializedRandom.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// The animation in ticks: flickers at every one, pauses, flickers once more, ends.
constexpr int EndOfFlicker = 20, LastFlicker = 25, End = 30;

}  // namespace

Lottery_Equipment::Lottery_Equipment(Main& main, const EquipmentMasterData& data)
    : _main(main), _data(data), _saved(main.S.lottery_equipment[data.kind]) {
  // Save and content must have equally many slots, since the loops below use one index for both. A
  // result saved in mid-animation is in force right after loading.
  _saved._additionalEffects.resize(data.randomAdditionalEffects.size());
  _current = _saved._additionalEffects;
}

void Lottery_Equipment::DoLotteryIfEmpty() {
  const Effects& candidates = _data.AdditionalEffectCandidates;
  if (Animating() || candidates.empty()) return;
  for (size_t place = 0; place < _current.size(); ++place) {
    const bool isOpen = _main.S.bonusLevel_equipment[_data.kind] >= _data.randomAdditionalEffects[place];
    if (!isOpen || _current[place] != AdditionalEffectId()) continue;
    const SerializedRandom luck(_main.process.random, _saved.seed,
                                InitialSeed(_main.S.birthDate, _data.kind.Order));
    // `_current` stays as it is, so the new effect doesn't count yet.
    _saved._additionalEffects[place] =
        candidates[static_cast<size_t>(_main.process.random.Range(0, static_cast<int>(candidates.size())))];
    _ticks = 0;
  }
  if (Animating()) Flicker();
}

void Lottery_Equipment::Reset() {
  _saved._additionalEffects.assign(_current.size(), {});
  _current = _saved._additionalEffects;
}

void Lottery_Equipment::Tick() {
  if (!Animating()) return;
  ++_ticks;
  // Flickers at ticks 1 to 19 and at 25; tick 0 was done when the animation started.
  if (_ticks < EndOfFlicker || _ticks == LastFlicker) Flicker();
  if (_ticks == End) Finish();
}

void Lottery_Equipment::Flicker() {
  const Effects& candidates = _data.AdditionalEffectCandidates;
  _shown = _current;
  for (size_t place = 0; place < _shown.size(); ++place) {
    if (_saved._additionalEffects[place] == _current[place]) continue;
    _shown[place] =
        candidates[static_cast<size_t>(_main.process.random.Range(0, static_cast<int>(candidates.size())))];
  }
}

void Lottery_Equipment::Finish() {
  _ticks = -1;
  _current = _saved._additionalEffects;
  Effects drawn = _current;
  // The log names the effects of all filled slots, not just the new ones.
  std::erase(drawn, AdditionalEffectId());
  _main.log->Add(
      Sentence(DomainSentence::EquipReLotteryAnnounce, _main.additionalEffects->GetAllName(drawn)));
}
