/*
 * Computes the bonus that something gives at its level and keeps it in the sums of the stats it
 * changes. BindEffect links an effect to its sums, Calculate and Set then replace the old amount
 * in them with the new one, and UnbindEffect takes the amount out again. This works only while
 * _value is exactly what the effect has put into each bound sum. Detail and NextDetail compute
 * their numbers afresh and leave the sums alone. The functions at the end do the same for whole
 * lists.
 */
#include "game/stats/LevelEffect.h"

#include <algorithm>

#include "game/conditions/ConditionalList.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/numbers/CalculateMethod.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/LevelEffectSummary.h"
#include "game/texts/Colors.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

// Plain effects depend on level and factor alone, which lets Calculate go through _kept. _isPlain
// reads growth before it is moved from, so it must be declared before _growth: members are
// initialised in the order of their declaration.
LevelEffect::LevelEffect(EffectGrowth growth)
    : _isPlain(growth.method && growth.method->IsFixed() && !growth.condition && !growth.factor),
      _growth(std::move(growth)) {}

// Replaces any condition and factor in growth. The effect works while the ally is in the party,
// and the ally's special level sets its strength: if levelMethod gives 1.5 and the caller's factor
// is 2, the growth method gets 3. levelMethod must not be null, as it is called unchecked.
LevelEffect LevelEffect::AddedByAlly(AllyId ally, std::shared_ptr<const ICalculateMethod> levelMethod,
                                     EffectGrowth growth) {
  growth.condition = [ally](const Main& main) {
    return std::ranges::find(main.S.currentPartyAllyKinds, ally) != main.S.currentPartyAllyKinds.end();
  };
  growth.factor = [ally, levelMethod = std::move(levelMethod)](const Main& main) {
    return levelMethod->Value(main.S.specialLevels_ally[ally], 1);
  };
  LevelEffect effect(std::move(growth));
  effect._giver = ally;
  return effect;
}

// Needs at least one clear of the varnel. Unlike the ally's version it keeps a factor that growth
// already has.
LevelEffect LevelEffect::AddedByVarnel(VarnelId varnel, EffectGrowth growth) {
  growth.condition = [varnel](const Main& main) { return main.S.clearNum_varnel[varnel] > 0; };
  LevelEffect effect(std::move(growth));
  effect._giver = varnel;
  return effect;
}

// Names effects in texts without applying them: just their kinds go into _gift, and the amounts
// are dropped.
LevelEffect LevelEffect::AddResourceEffectFake(ResourceId resource,
                                               const std::vector<EffectGrowth>& effects) {
  Gift gift{resource, {}};
  for (const EffectGrowth& each : effects) gift.kinds.push_back(each.effect.EffectType);
  LevelEffect effect({});
  effect._gift = std::make_shared<const Gift>(std::move(gift));
  return effect;
}

// If the condition isn't met, nothing is set and _value stays as it was.
void LevelEffect::Calculate(const Main& main, int64_t level, double factor) {
  if (_isPlain)
    Set(_kept(level, factor, [&] { return _growth.method->Value(level, factor); }));
  else if (_growth.method && Works(main))
    Set(ValueAt(main, level, factor));
}

// Doesn't check the condition; Detail and NextDetail ask Works first.
double LevelEffect::ValueAt(const Main& main, int64_t level, double factor) const {
  if (!_growth.method) return 0;
  return _growth.method->Value(level, _growth.factor ? _growth.factor(main) * factor : factor);
}

// Takes out the old amount and adds the new one: from 0.25 to 0.5, each sum gets -0.25 and then
// 0.5. _value changes last, because the lambda still needs the old amount. An equal value leaves
// the sums untouched.
void LevelEffect::Set(double value) {
  if (value == _value) return;
  const auto change = [this, value](EffectSum& sum) {
    if (_value != 0) sum.Add(-_value);
    sum.Add(value);
  };
  if (_sum) change(*_sum);
  for (EffectSum* sum : _moreSums) change(*sum);
  _value = value;
}

// Adds the current value at once, so an effect may be bound before or after it is calculated. The
// first sum goes to _sum and further ones to _moreSums; a status effect fills one and four. The
// summary must keep its elements in place, since their addresses are stored.
void LevelEffect::BindEffect(LevelEffectSummary& summary) {
  for (const EffectKind& kind : Binding(_growth.effect.EffectType)) {
    EffectSum& sum = summary.GetElement({kind, _growth.effect.Stats});
    sum.Add(_value);
    if (_sum)
      _moreSums.push_back(&sum);
    else
      _sum = &sum;
  }
}

void LevelEffect::UnbindEffect(LevelEffectSummary& summary) {
  for (const EffectKind& kind : Binding(_growth.effect.EffectType)) {
    EffectSum& sum = summary.GetElement({kind, _growth.effect.Stats});
    // Only sums that this effect is bound to lose its value; for others erase finds nothing and
    // the loop goes on. A second unbinding therefore subtracts nothing.
    if (_sum == &sum)
      _sum = nullptr;
    else if (std::erase(_moreSums, &sum) == 0)
      continue;
    sum.Add(-_value);
  }
}

std::string LevelEffect::LabelToString() const {
  const std::string label = ::LabelToString(_growth.effect.EffectType);
  return _giver ? label + " (" + Name(*_giver) + ")" : label;
}

// Scales the stored amount, while GetValue computes one for the level it is given.
std::string LevelEffect::ValueToString(const Main& main, double factor) const {
  return _gift ? std::string() : ValueToStringFormat(main, _growth.effect, _value * factor);
}

std::string LevelEffect::GetValue(const Main& main, int64_t level, double factor) const {
  return ValueToStringFormat(main, _growth.effect, ValueAt(main, level, factor));
}

std::string LevelEffect::GiftText() const {
  std::string text = Sentence(SentenceId(SentenceKind::Add_Effects_to_XXX), Name(_gift->resource));
  for (const EffectKind& kind : _gift->kinds) text.append("\n - ").append(::LabelToString(kind));
  return text;
}

// Empty while the condition isn't met; DetailOf relies on this to leave out the line.
std::string LevelEffect::Detail(const Main& main, int64_t level, double factor) const {
  if (_gift) return GiftText();
  if (!Works(main)) return {};
  const std::string text = ::LabelToString(_growth.effect.EffectType) + " : " + GetValue(main, level, factor);
  return _giver ? "<b>" + text + " (" + Name(*_giver) + ")</b>" : text;
}

std::string LevelEffect::NextDetail(const Main& main, int64_t currentLevel, int64_t nextLevel,
                                    double factor) const {
  if (_gift) return GiftText();
  if (!Works(main)) return {};
  const std::string text = ::LabelToString(_growth.effect.EffectType) + " : " +
                           GetValue(main, currentLevel, factor) + " => " + GetValue(main, nextLevel, factor);
  return _giver ? "<b>" + text + " ( " + Name(*_giver) + " )</b>" : text;
}

std::string LevelEffect::Keyword() const {
  if (_gift) return Name(OtherId(OtherKind::Add_effects));
  if (_giver) return Name(OtherId(OtherKind::Added_effects));
  return ::LabelToString(_growth.effect.EffectType);
}

// Gifts and effects with a giver are shown without asking whether their target is unlocked.
bool LevelEffect::ToShowInList(const Main& main) const {
  return _gift || _giver || ToShowInClient(main, _growth.effect.EffectType);
}

void LevelEffect::Highlight(Highlights& highlights, bool positive) const {
  if (_gift)
    highlights.ApplyResource(_gift->resource, positive);
  else
    ::Highlight(highlights, _growth.effect.EffectType, positive);
}

namespace {

// Calls `work` with the effects whose condition is met; those of a plain list have none.
template <class Work>
void ForEachValid(std::span<const LevelEffect> effects, const Main&, Work&& work) {
  for (const LevelEffect& effect : effects) work(effect);
}
template <class Work>
void ForEachValid(const ConditionalList<LevelEffect>& effects, const Main& main, Work&& work) {
  for (size_t i = 0; i < effects.Count(); ++i)
    if (effects.Valid(i, main)) work(effects[i]);
}

// Without other text the hint stands alone, with no separator before it.
std::string WithHint(std::string text, bool someAreHidden, std::string_view separator) {
  if (!someAreHidden) return text;
  if (!text.empty()) text += separator;
  return text + Name(SentenceId(SentenceKind::ThisHasEffectsAboutLockedContents));
}

// Effects on locked contents leave no line but set a flag, so one hint covers however many there
// are. Empty lines are skipped, which avoids doubled separators.
template <class List>
std::string DetailOf(const List& effects, const Main& main, int64_t level, double factor,
                     std::string_view separator) {
  std::string text;
  bool someAreHidden = false;
  ForEachValid(effects, main, [&](const LevelEffect& effect) {
    if (!effect.ToShowInList(main)) {
      someAreHidden = true;
      return;
    }
    const std::string line = effect.Detail(main, level, factor);
    if (line.empty()) return;
    if (!text.empty()) text += separator;
    text += line;
  });
  return WithHint(std::move(text), someAreHidden, separator);
}

template <class List>
std::string NextDetailOf(const List& effects, const Main& main, int64_t currentLevel, int64_t nextLevel,
                         double factor) {
  std::string text;
  bool someAreHidden = false;
  ForEachValid(effects, main, [&](const LevelEffect& effect) {
    if (!effect.ToShowInList(main)) {
      someAreHidden = true;
      return;
    }
    if (!text.empty()) text += '\n';
    text += effect.NextDetail(main, currentLevel, nextLevel, factor);
  });
  return WithHint(std::move(text), someAreHidden, "\n");
}

}  // namespace

void Calculate(std::span<LevelEffect> effects, const Main& main, int64_t level, double factor) {
  for (LevelEffect& effect : effects) effect.Calculate(main, level, factor);
}
void Reset(std::span<LevelEffect> effects) {
  for (LevelEffect& effect : effects) effect.Reset();
}
void BindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary) {
  for (LevelEffect& effect : effects) effect.BindEffect(summary);
}
void UnbindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary) {
  for (LevelEffect& effect : effects) effect.UnbindEffect(summary);
}
std::string Detail(std::span<const LevelEffect> effects, const Main& main, int64_t level, double factor,
                   std::string_view separator) {
  return DetailOf(effects, main, level, factor, separator);
}
std::string NextDetail(std::span<const LevelEffect> effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor) {
  return NextDetailOf(effects, main, currentLevel, nextLevel, factor);
}
// Begins with the separator, so it can be appended directly to other text. An empty list gives
// nothing, not even the color tags.
std::string DetailAdditive(std::span<const LevelEffect> effects, const Main& main, int64_t level,
                           double factor, std::string_view separator) {
  if (effects.empty()) return {};
  return std::string(separator)
      .append(Additive_colorcode_in_popup(main))
      .append(Detail(effects, main, level, factor, separator))
      .append("</color>");
}

// Only effects whose list condition holds are calculated, but Reset, BindEffect and UnbindEffect
// below reach all of them. An effect can thus be bound before its condition is met and reset after
// it has ended.
void Calculate(ConditionalList<LevelEffect>& effects, const Main& main, int64_t level, double factor) {
  for (size_t i = 0; i < effects.Count(); ++i)
    if (effects.Valid(i, main)) effects[i].Calculate(main, level, factor);
}
void Reset(ConditionalList<LevelEffect>& effects) {
  for (size_t i = 0; i < effects.Count(); ++i) effects[i].Reset();
}
void BindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary) {
  for (size_t i = 0; i < effects.Count(); ++i) effects[i].BindEffect(summary);
}
void UnbindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary) {
  for (size_t i = 0; i < effects.Count(); ++i) effects[i].UnbindEffect(summary);
}
std::string Detail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t level,
                   double factor, std::string_view separator) {
  return DetailOf(effects, main, level, factor, separator);
}
std::string NextDetail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor) {
  return NextDetailOf(effects, main, currentLevel, nextLevel, factor);
}
