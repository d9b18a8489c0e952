#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "game/texts/Word.h"
#include "kinds/EffectKind.h"

struct Main;

// The stats: all numbers that the game's content can change, such as the limit of gold, the speed of a work
// or the luck. Each is the sum of its additive terms times the product of its multiplicative terms. A term
// has the name of its source, so that the player can see how a stat is made up.
//
//   main.stats->Value(MultipleEffectKind::m_resource_max, gold)      the sum times the product
//   main.stats->MulValue(SingleEffectKind::loop_speed)               only the product
//
// Stats change only at a recalculation (LevelEffectCalculator: each second, and after larger changes), so
// reading one costs as much as reading an array.

// The name of a source as the player sees it. The text is looked up when it is shown.
class StatsName {
 public:
  using Words = std::function<std::string(const Main&)>;

  template <class Kind>
  requires std::is_enum_v<Kind> StatsName(Kind kind) : StatsName(AnyId(Id<Kind>(kind))) {}
  template <class Kind>
  StatsName(Id<Kind> id) : StatsName(AnyId(id)) {}
  StatsName(AnyId id);
  StatsName(Word word);
  StatsName(const char* text);  // a literal
  StatsName(Words words) : _words(std::move(words)) {}

  std::string ToString(const Main& main) const { return _words(main); }

 private:
  Words _words;
};

// A term that a feature adds to a stat.
struct BasicStats {
  StatsName name;
  StatsType kind = StatsType::Multiplicative;
  std::function<double(const Main&)> value;  // called at each recalculation
  int digit = 3;                             // decimals shown
  bool alwaysShown = false;                  // else only if it changes the stat
};

// The place of a feature's term among the terms of a stat, independent of the order in which features are
// made.
enum class TermOrder { own, boosts, quests, talent, luck, gluttony, greed, classes, envy, pride, last };

// A source that changes many stats: all allies together, all titles, all rewards of one sort. It has at most
// one additive and one multiplicative term in each stat.
struct StatsSource {
  StatsName name;
  int order;  // among the terms of a stat; those of features begin at 100
};

class Stats {
 public:
  explicit Stats(const Main& main);
  Stats(const Stats&) = delete;

  // Reading.
  double Value(SingleEffectId kind) const { return Now(NumberOf(kind), &Sums::value); }
  double Value(MultipleEffectId kind, int index) const { return Now(NumberOf(kind, index), &Sums::value); }
  double Value(const EffectKind& kind) const { return Now(NumberOf(kind), &Sums::value); }
  double AddValue(SingleEffectId kind) const { return Now(NumberOf(kind), &Sums::add); }
  double AddValue(MultipleEffectId kind, int index) const { return Now(NumberOf(kind, index), &Sums::add); }
  double AddValue(const EffectKind& kind) const { return Now(NumberOf(kind), &Sums::add); }
  double MulValue(SingleEffectId kind) const { return Now(NumberOf(kind), &Sums::mul); }
  double MulValue(MultipleEffectId kind, int index) const { return Now(NumberOf(kind, index), &Sums::mul); }
  double MulValue(const EffectKind& kind) const { return Now(NumberOf(kind), &Sums::mul); }
  int Slots(SlotId kind) const;  // how many slots of this kind the player has

  // Adds the term of a feature; to be called once, while the game is being made.
  //
  //   stats.Register(SingleEffectKind::dark_ritual, {OtherKind::Rank, StatsType::Multiplicative, OfRank});
  void Register(SingleEffectId kind, BasicStats term, TermOrder order = TermOrder::own) {
    Register(EffectKind::Single(kind), std::move(term), order);
  }
  void Register(MultipleEffectId kind, int index, BasicStats term, TermOrder order = TermOrder::own) {
    Register(EffectKind::Multiple(kind, index), std::move(term), order);
  }
  void Register(const EffectKind& kind, BasicStats term, TermOrder order = TermOrder::own);
  // Adds the term of a source. `value` is read at each recalculation and must exist as long as this object.
  void Register(const EffectKind& kind, StatsType type, const StatsSource& source, const double& value,
                int digit = 3);

  // The terms that are shown to the player.
  struct Term {
    std::string name;
    double value;
    std::string text;  // the value as it is written: +5, x1.2
  };
  std::vector<Term> Terms(const EffectKind& kind, StatsType type) const;
  // Whether the stat differs from its start value and the player may know of it.
  bool ToShowInList(const EffectKind& kind) const;
  // Title, terms and total; a stat that is only a factor has such a block for each StatsType.
  std::string GetSummary(const EffectKind& kind, bool add_title, std::string_view separator) const;
  // The summary, or an empty text if there is nothing to show; for a family, those of all its stats.
  std::string Detail(SingleEffectId kind) const;
  std::string Detail(MultipleEffectId kind) const;

  // For the recalculation: between Release and Latch a stat that is read is calculated from the present
  // values of its terms. Latch stores the results.
  void Release() { _latched = false; }
  void Latch();
  // How many recalculations there were: as long as it is the same, so are the stats.
  int64_t Recalculations() const { return _recalculations; }

 private:
  enum class Form : char { None, Plain, Functional, FunctionalOfFamily };
  struct Sums {
    double value = 0, add = 0, mul = 1;
  };
  struct TermPlace {
    int order;
    StatsType type;
    int digit;
    const double* value;        // of a source
    const BasicStats* feature;  // or of a feature
    const StatsSource* source;
  };
  struct Number {
    Form form = Form::None;
    double default_value = 0;
    std::vector<TermPlace> terms;  // sorted by `order`
  };

  void DefineSingle();
  void DefineFamilies();
  double Now(int number, double Sums::*part) const {
    if (_latched || _numbers[number].terms.empty()) return _now[number].*part;
    Sums sums;
    Calculate(_numbers[number], sums);
    return sums.*part;
  }
  void Calculate(const Number& number, Sums& sums) const;  // unless a term throws
  double ValueOf(const TermPlace& term) const {
    return term.value ? *term.value : term.feature->value(_main);
  }
  void Insert(int number, TermPlace term);

  const Main& _main;
  bool _latched = false;
  int64_t _recalculations = 0;
  std::vector<Sums> _now;  // the results of the last recalculation, one for each stat
  std::vector<Number> _numbers;
  std::vector<int> _withTerms;  // the stats that have terms; the others never change
  std::deque<BasicStats> _features;
};
