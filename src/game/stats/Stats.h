#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "game/stats/EffectKind.h"
#include "game/texts/Word.h"

struct Main;

// Every number that the game's content can change, and why it is what it is: how much gold fits the purse,
// how fast the farm work goes, how lucky the party is. Each is the sum of what adds to it, times the product
// of what multiplies it, and each of these terms bears the name of its source, so that the player can open
// any number and read all that made it.
//
//   main.stats->Value(MultipleEffectKind::m_resource_max, gold)      what is added, multiplied
//   main.stats->MulValue(SingleEffectKind::loop_speed)               only what multiplies
//
// Numbers stand still between two recalculations (LevelEffectCalculator: each second, and whenever something
// big has happened), so reading one costs as much as reading an array.

// How a source is called in front of the player. The words are looked up when they are shown.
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

// One reason why a number is what it is.
struct BasicStats {
  StatsName name;
  StatsType kind = StatsType::Multiplicative;
  std::function<double(const Main&)> value;  // asked at each recalculation
  int digit = 3;                             // decimals shown
  bool alwaysShown = false;                  // else only when it makes a difference
};

// Where a feature's term stands in a breakdown, whichever feature is made first.
enum class TermOrder { own, boosts, quests, talent, luck, gluttony, greed, classes, envy, pride, last };

// Whoever gives bonuses to many numbers: all friends together, all titles, all rewards of one sort. It has
// at most one term of a sort in each number.
struct StatsSource {
  StatsName name;
  int order;  // among the terms of a number; those of single features begin at 100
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
  int Slots(SlotId kind) const;  // how many places of this kind the hero has earned

  // A feature of the game has a say in a number; call it once, while the game is being made.
  //
  //   stats.Register(SingleEffectKind::dark_ritual, {OtherKind::Rank, StatsType::Multiplicative, OfRank});
  void Register(SingleEffectId kind, BasicStats term, TermOrder order = TermOrder::own) {
    Register(EffectKind::Single(kind), std::move(term), order);
  }
  void Register(MultipleEffectId kind, int index, BasicStats term, TermOrder order = TermOrder::own) {
    Register(EffectKind::Multiple(kind, index), std::move(term), order);
  }
  void Register(const EffectKind& kind, BasicStats term, TermOrder order = TermOrder::own);
  // A source's bonus: `value` is read at each recalculation and must live as long as this object.
  void Register(const EffectKind& kind, StatsType type, const StatsSource& source, const double& value,
                int digit = 3);

  // For the player's eyes: the terms worth showing, and the texts made of them.
  struct Term {
    std::string name;
    double value;
    std::string text;  // the value as it is written: +5, x1.2
  };
  std::vector<Term> Terms(const EffectKind& kind, StatsType type) const;
  // It differs from what everybody starts with, and the player may know of it.
  bool ToShowInList(const EffectKind& kind) const;
  // Title, terms and total; a number that only exists as a factor shows two such blocks.
  std::string GetSummary(const EffectKind& kind, bool add_title, std::string_view separator) const;
  // The summary, or nothing when there is nothing to show; for a family, those of all its numbers.
  std::string Detail(SingleEffectId kind) const;
  std::string Detail(MultipleEffectId kind) const;

  // The recalculation lets go of all numbers, so that whoever reads one meanwhile gets it from its terms as
  // they stand, and latches them at the end.
  void Release() { _latched = false; }
  void Latch();
  // Grows with each of them: as long as it is the same, so are the numbers.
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
    std::vector<TermPlace> terms;  // in an order that doesn't depend on when they were registered
  };

  void DefineSingle();
  void DefineFamilies();
  double Now(int number, double Sums::*part) const {
    return _latched ? _now[number].*part : Calculate(_numbers[number]).*part;
  }
  Sums Calculate(const Number& number) const;
  double ValueOf(const TermPlace& term) const {
    return term.value ? *term.value : term.feature->value(_main);
  }
  void Insert(int number, TermPlace term);

  const Main& _main;
  bool _latched = false;
  int64_t _recalculations = 0;
  std::vector<Sums> _now;  // one for each number, as of the last recalculation
  std::vector<Number> _numbers;
  std::vector<int> _withTerms;  // the numbers that can change at all
  std::deque<BasicStats> _features;
};
