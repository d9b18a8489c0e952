#include "game/stats/LevelEffectSummary.h"

#include <tuple>

#include "game/core/Main.h"
#include "game/stats/EffectInformation.h"

bool LevelEffectSummary::InOrderOfNumbers::operator()(const EffectId& a, const EffectId& b) const {
  const auto key = [](const EffectId& id) {
    const EffectKind& kind = id.EffectType;
    return std::tuple(kind.m_kind, kind.s_kind, id.Stats, kind.m_index);
  };
  return key(a) < key(b);
}

LevelEffectSummary::LevelEffectSummary(Main& main, StatsSource source, Validity isValid)
    : _main(main), _source(std::move(source)), _isValid(std::move(isValid)) {
  Clear();
}

EffectSum& LevelEffectSummary::GetElement(const EffectId& effect) {
  const auto [place, isNew] = _elements.try_emplace(effect, Element{EffectSum(effect.Stats, _works), {}});
  EffectSum& sum = place->second.sum;
  if (isNew) _main.stats->Register(effect.EffectType, effect.Stats, _source, sum.Term());
  return sum;
}

double LevelEffectSummary::Value(const EffectId& effect) const {
  const auto found = _elements.find(effect);
  return found == _elements.end() ? 0 : found->second.sum.Value();
}

void LevelEffectSummary::Clear() {
  _works = !_isValid || _isValid(_main);
  for (auto& [effect, element] : _elements) element.sum.Clear(_works);
}

void LevelEffectSummary::OverrideValueFormat(const EffectId& effect, ValueFormat format) {
  GetElement(effect);
  _elements.at(effect).valueFormat = std::move(format);
}

std::string LevelEffectSummary::Detail() const {
  std::string text;
  for (const auto& [effect, element] : _elements) {
    const double value = element.sum.Value();
    if (value == 0) continue;
    if (!text.empty()) text += '\n';
    text +=
        '-' + LabelToString(effect.EffectType) + " : " +
        (element.valueFormat ? element.valueFormat(_main, value) : ValueToStringFormat(_main, effect, value));
  }
  return text;
}
