/*
 * Holds all stats in arrays indexed by NumberOf and calculates them from their terms. The
 * constructor gives each stat its form and base value; Register then inserts terms, sorted by
 * order. Latch stores the results of all stats that have terms, and until then a read calculates
 * its stat afresh.
 */
#include "game/stats/Stats.h"

#include <algorithm>
#include <exception>

#include "engine/Cast.h"
#include "engine/Log.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/StatsTexts.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// After the rewards and before the level effects, see StatsSource::order.
constexpr int FeatureOrder = 100;

}  // namespace

StatsName::StatsName(AnyId id) : _words([id](const Main&) { return ::Name(id); }) {}
StatsName::StatsName(Word word) : _words([word](const Main&) { return ::Name(word); }) {}
StatsName::StatsName(const char* text) : _words([text](const Main&) { return std::string(text); }) {}

Stats::Stats(const Main& main) : _main(main), _numbers(EffectKindCount) {
  DefineSingle();
  DefineFamilies();
  // There are no terms yet, so this stores the start values, which stats that never get a term
  // keep. It also gives `_now` the same indices as `_numbers`.
  for (const Number& number : _numbers) Calculate(number, _now.emplace_back());
}

// Most stats are only factors on something else. Those that are amounts (`plain`) have a base value.
void Stats::DefineSingle() {
  using enum SingleEffectKind;
  // The general form comes first, since the lines below overwrite it for the exceptions.
  for (SingleEffectId kind : SingleEffectId::All()) _numbers[NumberOf(kind)].form = Form::Functional;
  for (SingleEffectKind none : {nothing, status, all_seeds_max}) _numbers[NumberOf(none)].form = Form::None;

  const auto plain = [this](SingleEffectKind kind, double default_value) {
    // Replaces the whole entry, including its terms, so it must run before any Register.
    _numbers[NumberOf(kind)] = {Form::Plain, default_value, {}};
  };
  plain(habit_effi, 1);
  plain(sacred_ritual_exp_base, 4);
  plain(luck, 0);
  plain(autoSummon_amount, 3);
  plain(autoLevelUp_amount, 3);
  plain(reincarnation, 0);
  plain(habit_cap, 0);
  plain(initial_talent, 1);
  plain(offline_factor_a, 0);
}

void Stats::DefineFamilies() {
  using enum MultipleEffectKind;
  for (int number = SingleEffectId::Length; number < EffectKindCount; ++number)
    _numbers[number].form = Form::FunctionalOfFamily;
  const auto plain = [this](MultipleEffectKind kind, auto id, double default_value) {
    _numbers[NumberOf(kind, Id(id).Order)] = {Form::Plain, default_value, {}};
  };

  for (StatusId status : StatusId::All()) plain(m_status, status, 0);
  plain(m_status, StatusKind::maxHp, 10);
  plain(m_status, StatusKind::attack, 10);
  plain(m_status, StatusKind::m_attack, 10);
  plain(m_status, StatusKind::defense, 10);
  plain(m_status, StatusKind::m_defense, 10);
  plain(m_status, StatusKind::interval, 1);

  // Without content the limits start at 0. They are read only here, so content that is loaded
  // later does not change them.
  const MasterData* content = _main.process.masterData.get();
  for (ResourceId resource : ResourceId::All()) {
    const auto* data = content ? content->resources[resource] : nullptr;
    plain(m_resource_max, resource, data ? data->InitialMax : 0);
    plain(m_resource_regen, resource, 0);
  }

  for (SlotId slot : SlotId::All()) plain(m_slot_num, slot, 0);
  plain(m_slot_num, SlotKind::questSlot, 2);
  plain(m_slot_num, SlotKind::squadSlot, 1);
  plain(m_slot_num, SlotKind::partyTemplate, 1);
  plain(m_slot_num, SlotKind::slothQueueSlot, 5);
  plain(m_slot_num, SlotKind::tarotMaxDeckSize, 5);
}

int Stats::Slots(SlotId kind) const {
  // Only the sum counts, not the factors: questSlot with base 2 and a term of +1 gives 3.
  return Saturate<int>(AddValue(MultipleEffectKind::m_slot_num, kind.Order));
}

void Stats::Register(const EffectKind& kind, BasicStats term, TermOrder order) {
  // The deque never moves its elements, so the pointer kept in the term stays valid. The orders
  // run from 100 for `own` to 110 for `last`.
  const BasicStats& kept = _features.emplace_back(std::move(term));
  Insert(NumberOf(kind),
         {FeatureOrder + static_cast<int>(order), kept.kind, kept.digit, nullptr, &kept, nullptr});
}

void Stats::Register(const EffectKind& kind, StatsType type, const StatsSource& source, const double& value,
                     int digit) {
  // Keeps the addresses of both `value` and `source`, so neither may move or be destroyed while
  // this object is in use.
  Insert(NumberOf(kind), {source.order, type, digit, &value, nullptr, &source});
}

void Stats::Insert(int number, TermPlace term) {
  if (_numbers[number].form == Form::None) return;
  auto& terms = _numbers[number].terms;
  // Tested before the insertion, so that each stat enters `_withTerms` once. Terms of equal order
  // stay in the order of registration.
  if (terms.empty()) _withTerms.push_back(number);
  terms.insert(std::ranges::upper_bound(terms, term.order, {}, &TermPlace::order), term);
}

void Stats::Calculate(const Number& number, Sums& sums) const {
  double add = number.form == Form::Plain ? number.default_value : 0, mul = 1;
  for (const TermPlace& term : number.terms) {
    const double value = ValueOf(term);
    if (term.type == StatsType::Additive)
      add += value;
    else
      mul *= value;
  }
  // Base 10 with the terms +5 and x1.2 gives 15 * 1.2 = 18. The results are written only after all
  // terms have been read, so a term that throws leaves the old ones whole, as Latch relies on.
  sums.value = number.form == Form::FunctionalOfFamily && number.terms.empty() ? 1 : add * mul;
  sums.add = add;
  sums.mul = mul;
}

void Stats::Latch() {
  for (int number : _withTerms) {
    try {
      Calculate(_numbers[number], _now[number]);
    } catch (const std::exception& error) {  // this stat keeps its old value
      Debug::Log("Stats", EffectKindOf(number).ID() + ": " + error.what());
    }
  }
  // Set only after the loop: a term that reads another stat meanwhile gets it calculated from its
  // terms, whatever the order of the loop. Terms must therefore not read each other in a circle,
  // which would recurse without end.
  _latched = true;
  ++_recalculations;
}

std::vector<Stats::Term> Stats::Terms(const EffectKind& kind, StatsType type) const {
  const Number& number = _numbers[NumberOf(kind)];
  std::vector<Term> shown;
  const auto show = [&](std::string name, double value, int digit) {
    shown.push_back({std::move(name), value, StatsToStringSpace(_main, value, type, digit)});
  };
  if (type == StatsType::Additive && number.default_value != 0)
    show(::Name(OtherId(OtherKind::Base)), number.default_value, 1);
  for (const TermPlace& term : number.terms) {
    if (term.type != type) continue;
    const double value = ValueOf(term);
    // A term that changes nothing, +0 or x1, is left out unless its feature asks to be shown;
    // terms of a source have no such choice.
    if (value == Neutral(type) && !(term.feature && term.feature->alwaysShown)) continue;
    show((term.feature ? term.feature->name : term.source->name).ToString(_main), value, term.digit);
  }
  return shown;
}

bool Stats::ToShowInList(const EffectKind& kind) const {
  const Number& number = _numbers[NumberOf(kind)];
  if (number.terms.empty() || !::ToShowInList(_main, kind)) return false;
  const Sums now{Value(kind), AddValue(kind), MulValue(kind)};
  // A plain stat is judged by its total: with base 0, a lone x1.2 still gives 0 and is not shown.
  // For a factor the total says little, as 0 * 1.2 is 0 too, so its sum and product are tested
  // separately.
  return number.form == Form::Plain ? now.value != number.default_value : now.add != 0 || now.mul != 1;
}
