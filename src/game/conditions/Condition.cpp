/*
 * Tests conditions against the game, describes them as text and collects what is lacking. Compound
 * conditions pass each question on to their parts, which they use unchecked, so no part may be
 * null. ConditionList is the outer level and does accept null entries: they make nothing true in
 * AnyAreTrue and hinder nothing in AllAreTrue. It also remembers an obstacle between calls, which
 * has to be reset whenever the list grows.
 */
#include "game/conditions/Condition.h"

#include <algorithm>

#include "game/texts/Colors.h"
#include "game/texts/Texts.h"

namespace {

bool AllMet(const std::vector<ConditionPtr>& conditions, const Main& main) {
  // True without any parts, so an empty AndCondition is met.
  return std::ranges::all_of(conditions, [&](const ConditionPtr& c) { return c->IsMet(main); });
}

// The lines of the parts that are shown, with `word` between them.
std::string Joined(const std::vector<ConditionPtr>& conditions, const Main& main, std::string_view word) {
  std::string text;
  for (const ConditionPtr& condition : conditions) {
    // Hidden parts are skipped before the separator is added, so they leave no gap in the text.
    if (!condition->ToShowDetail(main)) continue;
    if (!text.empty()) text += word;
    text += condition->Detail(main);
  }
  return text;
}

}  // namespace

bool AndCondition::IsMet(const Main& main) const { return AllMet(_conditions, main); }

// Follows the first unmet part down through nested conditions. As long as the condition it returns
// is unmet, this one can't be met either, and ConditionList relies on that.
const ICondition* AndCondition::Obstacle(const Main& main) const {
  const auto unmet = std::ranges::find_if(_conditions, [&](const auto& part) { return !part->IsMet(main); });
  return unmet == _conditions.end() ? this : (*unmet)->Obstacle(main);
}

std::string AndCondition::Detail(const Main& main) const { return Joined(_conditions, main, "\n"); }

bool NandCondition::IsMet(const Main& main) const {
  return !_conditions.empty() && !AllMet(_conditions, main);
}

std::string NandCondition::Detail(const Main& main) const {
  std::string parts = Joined(_conditions, main, Name(Word("comma")));
  // Without visible parts the text stays empty instead of becoming a negation of nothing.
  return parts.empty() ? parts : Sentence(Word("notCondition"), parts);
}

bool OrCondition::IsMet(const Main& main) const {
  // Without alternatives it is never met, unlike an empty AndCondition.
  return std::ranges::any_of(_restrictions, [&](const ConditionPtr& c) { return c->IsMet(main); });
}

std::string OrCondition::Detail(const Main& main) const {
  return '"' + Joined(_restrictions, main, Name(Word("orCondition"))) + '"';
}

bool OrCondition::ToShowDetail(const Main& main) const {
  // Tests the joined text, because Detail has at least its two quotation marks and is never empty.
  return !Joined(_restrictions, main, Name(Word("orCondition"))).empty();
}

std::string NotCondition::Detail(const Main& main) const {
  return Sentence(Word("notCondition"), _condition->Detail(main));
}

void ConditionList::Add(ConditionPtr condition) {
  _conditions.push_back(std::move(condition));
  // The obstacle was found for a single condition. The new one may be true while that obstacle is
  // still unmet, and AnyAreTrue would wrongly return false.
  _obstacle = nullptr;
}

void ConditionList::AddRange(const ConditionList& conditions) {
  _obstacle = nullptr;
  _conditions.insert(_conditions.end(), conditions._conditions.begin(), conditions._conditions.end());
}

bool ConditionList::AnyAreTrue(const Main& main) const {
  // A shortcut for repeated calls: if B is the unmet part of A, B and C, only B is tested until it
  // is met. Then everything is tested again, and C may become the next obstacle.
  if (_obstacle && !_obstacle->IsMet(main)) return false;
  if (std::ranges::any_of(_conditions, [&](const ConditionPtr& c) { return c && c->IsMet(main); }))
    return true;
  // Only for a single entry, since with several another could become true regardless of this
  // obstacle.
  if (_conditions.size() == 1 && _conditions.front()) _obstacle = _conditions.front()->Obstacle(main);
  return false;
}

bool ConditionList::AllAreTrue(const Main& main) const {
  return std::ranges::all_of(_conditions, [&](const ConditionPtr& c) { return !c || c->IsMet(main); });
}

const IDetailedCondition* ConditionList::FirstUnmet(const Main& main) const {
  const auto unmet =
      std::ranges::find_if(_conditions, [&](const ConditionPtr& c) { return c && !c->IsMet(main); });
  return unmet == _conditions.end() ? nullptr : unmet->get();
}

bool ConditionList::ToShowDetail(const Main& main, bool defaultValue) const {
  // The default is for a list without entries; one that holds only nulls gives false.
  if (_conditions.empty()) return defaultValue;
  return std::ranges::any_of(_conditions, [&](const ConditionPtr& c) { return c && c->ToShowDetail(main); });
}

std::string ConditionList::Detail(const Main& main, std::string_view separator) const {
  return Detail(main, Negative_colorcode_in_popup(main), separator);
}

std::string ConditionList::Detail(const Main& main, std::string_view color_code,
                                  std::string_view separator) const {
  std::string text;
  for (const ConditionPtr& condition : _conditions) {
    if (!condition || !condition->ToShowDetail(main)) continue;
    const std::string line = condition->Detail(main);
    // An empty line would otherwise leave a doubled separator.
    if (line.empty()) continue;
    if (!text.empty()) text += separator;
    if (condition->IsMet(main)) {
      text += line;
    } else {
      // `color_code` has to be a complete opening tag, as only the closing one is added here.
      text.append(color_code).append(line).append("</color>");
    }
  }
  return text;
}

std::string ConditionList::DetailWithoutColor(const Main& main, std::string_view separator) const {
  std::string text;
  for (const ConditionPtr& condition : _conditions) {
    if (!condition || !condition->ToShowDetail(main)) continue;
    if (!text.empty()) text += separator;
    text += condition->Detail(main);
  }
  return text;
}

// ---- Lacks

void IDetailedCondition::AddLacks(const Main&, std::vector<Lack>& lacks) const {
  // The fallback for conditions that can't name anything more precise. The lack points to this
  // condition, which must outlive it.
  lacks.push_back({.kind = Lack::Kind::Other, .condition = this});
}

void AndCondition::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  for (const ConditionPtr& condition : _conditions) {
    if (!condition->IsMet(main)) condition->AddLacks(main, lacks);
  }
}

// Adds the lacks of one alternative only, the one with the least missing; of equal ones the
// earlier stays.
void OrCondition::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  const auto size = [](const std::vector<Lack>& of) {
    // Pairs compare their first number first, so fewer lacks of kind Other win over a shorter
    // list: two lacks of other kinds (0, 2) are preferred to a single Other (1, 1).
    return std::pair(std::ranges::count(of, Lack::Kind::Other, &Lack::kind), of.size());
  };
  std::vector<Lack> least;
  for (const ConditionPtr& condition : _restrictions) {
    std::vector<Lack> its;
    condition->AddLacks(main, its);
    if (least.empty() || size(its) < size(least)) least = std::move(its);
  }
  lacks.insert(lacks.end(), least.begin(), least.end());
}

void DelegateCondition::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  if (!_lacks) return IDetailedCondition::AddLacks(main, lacks);
  for (const Lack& lack : _lacks(main)) lacks.push_back(lack);
}
