/*
 * Writes stats as rich text for the player. The free functions write single values, lists of terms
 * and a total line. The members of Stats build whole summaries: both Detail methods leave out
 * numbers that aren't to be shown in lists and call GetSummary for the others, which joins the
 * terms of both types with their totals.
 */
#include "game/stats/StatsTexts.h"

#include <fmt/format.h>

#include "game/Main.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/Stats.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"

// The sign stands in a tag of its own, and the number follows outside it with normal spacing.
// Small exponents are allowed only for factors.
std::string StatsToStringSpace(const Main& main, double value, StatsType kind, int digit) {
  const bool adds = kind == StatsType::Additive;
  return std::string("<mspace=1.0em>") + (adds ? '+' : 'x') + "</mspace>" +
         main.numbers.tDigit(value, {.decimal_point = digit, .allowSmallExp = !adds});
}

std::string StatsToStringPercent(const Main& main, double value, StatsType kind, int digit) {
  // An additive value is written as it is. A factor has to arrive as its increase over 1: a factor
  // of 1.25 is passed as 0.25 and multiplied by 100 to give 25.
  if (kind == StatsType::Additive)
    return main.numbers.tDigit(value, {.decimal_point = digit, .toShowSign = true});
  return main.numbers.tDigit(value * 100, {.decimal_point = digit, .toShowSign = true}) + '%';
}

std::string JoinTerms(const Main& main, const EffectKind& kind, StatsType type, int indent,
                      std::string_view separator) {
  std::string text;
  for (const Stats::Term& term : main.stats->Terms(kind, type)) {
    // The separator goes before each term but the first, so none is left at the end, and a stat
    // without terms gives an empty text.
    if (!text.empty()) text += separator;
    text += fmt::format("{} <indent={}%> : {}</indent>", term.name, indent, term.text);
  }
  return text;
}

std::string TotalLine(const Main& main, double total, int indent, int digit) {
  // The total lines up with the terms only if `indent` is the same as in the call of JoinTerms.
  return fmt::format("<b>{}</b> <indent={}%> : <b>{}</b></indent>", Name(OtherId(OtherKind::Total)), indent,
                     StatsToStringSpace(main, total, StatsType::Multiplicative, digit));
}

// The form of the number decides the layout. A plain number gets one list with both types of terms
// and its final value below. Any other gets a block for each type that has terms, each closed by a
// total of its own.
std::string Stats::GetSummary(const EffectKind& kind, bool add_title, std::string_view separator) const {
  const std::string name = LabelToString(kind);
  const std::string& total = ::Name(OtherId(OtherKind::Total));
  const auto title = [&](std::string_view suffix) {
    return add_title ? "<align=center>[ " + name + std::string(suffix) + " ]</align>" : std::string();
  };
  const auto lines = [&](StatsType type) {
    std::string text;
    for (const Term& term : Terms(kind, type)) {
      if (!text.empty()) text += separator;
      text += JoinCenter(term.name, term.text);
    }
    return text;
  };
  const std::string added = lines(StatsType::Additive), multiplied = lines(StatsType::Multiplicative);
  const Sums now{Value(kind), AddValue(kind), MulValue(kind)};
  std::string text;

  if (_numbers[NumberOf(kind)].form == Form::Plain) {
    if (add_title) text.append(title("")).append(separator);
    if (!added.empty()) text.append(added).append(separator);
    if (!multiplied.empty()) text.append(multiplied).append(separator);
    return text + JoinCenterWithSpace(
                      total, _main.numbers.tDigit(
                                 now.value, {.decimal_point = 3, .removeZero = true, .allowSmallExp = true}));
  }

  // The two totals aren't combined here: terms of +2 and +3 end in +5, and terms of x1.5 and x2
  // end in x3.
  if (!added.empty()) {
    text.append(title(" (+)")).append(separator).append(added).append(separator);
    text += JoinCenter(total, StatsToStringSpace(_main, now.add, StatsType::Additive, 3));
  }
  if (!multiplied.empty()) {
    // Two separators put an empty line between the blocks if the separator is a line break.
    // Without additive terms there is nothing to set apart.
    if (!text.empty()) text.append(separator).append(separator);
    text.append(title(" (x)")).append(separator).append(multiplied).append(separator);
    text += JoinCenter(total, StatsToStringSpace(_main, now.mul, StatsType::Multiplicative, 3));
  }
  return text;
}

std::string Stats::Detail(SingleEffectId kind) const {
  const EffectKind number = EffectKind::Single(kind);
  return ToShowInList(number) ? GetSummary(number, true, "\n") : std::string();
}

std::string Stats::Detail(MultipleEffectId kind) const {
  std::string text;
  // Hidden members of the family are skipped before the gap is added, so they leave no empty
  // lines. If none is shown, the text stays empty.
  for (int index = 0; index < EffectFamilyLengths[kind.Order]; ++index) {
    const EffectKind number = EffectKind::Multiple(kind, index);
    if (!ToShowInList(number)) continue;
    if (!text.empty()) text += "\n\n";
    text += GetSummary(number, true, "\n");
  }
  return text;
}
