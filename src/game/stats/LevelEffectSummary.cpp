/*
 * Keeps the sums of one group, a separate one for each effect, and links them to Stats. GetElement
 * makes a sum at its first request and registers its term, which Stats then reads through a
 * pointer. Clear starts a recalculation and decides whether the group works at all.
 */
#include "game/stats/LevelEffectSummary.h"

#include <tuple>

#include "game/Main.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/HardmodeRestrictions.h"

bool LevelEffectSummary::InOrderOfNumbers::operator()(const EffectId& a, const EffectId& b) const {
  const auto key = [](const EffectId& id) {
    const EffectKind& kind = id.EffectType;
    // The additive and the multiplicative effect on the same stat differ in `Stats`, so each has
    // its own sum. Detail lists its lines in this order.
    return std::tuple(kind.m_kind, kind.s_kind, id.Stats, kind.m_index);
  };
  return key(a) < key(b);
}

LevelEffectSummary::LevelEffectSummary(Main& main, StatsSource source,
                                       std::optional<HardmodeRestrictionId> restriction)
    : _main(main), _source(std::move(source)), _restriction(restriction) {
  Clear();
}

EffectSum& LevelEffectSummary::GetElement(const EffectId& effect) {
  EffectSum*& sum = _places[effect].sum;
  if (!sum) {
    // A deque keeps its elements in place when it grows, so the pointers held here and in Stats
    // stay valid.
    sum = &_sums.emplace_back(effect.Stats, _works);
    _main.stats->Register(effect.EffectType, effect.Stats, _source, sum->Term());
  }
  return *sum;
}

double LevelEffectSummary::Value(const EffectId& effect) const {
  const auto found = _places.find(effect);
  return found == _places.end() ? 0 : found->second.sum->Value();
}

void LevelEffectSummary::Clear() {
  // Checked once per recalculation: a restriction that changes later takes effect at the next
  // Clear.
  _works = Notice().empty();
  for (EffectSum& sum : _sums) sum.Clear(_works);
}

void LevelEffectSummary::OverrideValueFormat(const EffectId& effect, ValueFormat format) {
  // Makes the sum first, because Detail dereferences the sum of each place.
  GetElement(effect);
  _places[effect].valueFormat = std::move(format);
}

std::string LevelEffectSummary::Notice() const {
  return _restriction ? _main.hardmodeRestrictions->Notice(*_restriction) : "";
}

std::string LevelEffectSummary::Detail() const {
  std::string text = Notice();
  for (const auto& [effect, place] : _places) {
    const double value = place.sum->Value();
    if (value == 0) continue;
    if (!text.empty()) text += '\n';
    text += '-' + LabelToString(effect.EffectType) + " : " +
            (place.valueFormat ? place.valueFormat(_main, value) : ValueToStringFormat(_main, effect, value));
  }
  return text;
}
