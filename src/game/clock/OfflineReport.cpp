/*
 * Compares the save documents from before an absence with the current ones, group by group, and
 * writes a line for each difference that is large enough. Lines collects the text and holds a
 * heading back until a line needs it, while the lambdas in OfflineReport supply the labels and
 * values. Nothing is changed here, so the gains must already be in main, and S and SR must be
 * separate copies taken before them; otherwise the differences are 0.
 */
#include "game/clock/OfflineReport.h"

#include <cmath>
#include <functional>
#include <utility>

#include "game/clock/OfflineBonus.h"
#include "game/content/rows/ResourceMasterData.h"
#include "game/Main.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr double SmallestReported = 0.001;  // for amounts

// The text of the report: lines under headings.
class Lines {
 public:
  void Add(const std::string& label, const std::string& value) {
    // The exchange empties the heading as it is written, so only the first line below it brings it
    // out. A heading that got no line is simply replaced by the next one.
    if (!_heading.empty()) text += "\n\n<b>" + std::exchange(_heading, {}) + "</b>";
    // The line break stands in front, so the finished text can be appended directly to the
    // summary.
    text += "\n" + label + "<indent=180><align=right>" + value + "</align></indent>";
  }

  // Written only if a line follows.
  void Heading(const std::string& heading) { _heading = heading; }

  // One for each thing that has changed by as much as `smallest`.
  template <class Kind, class T, class Label, class Value>
  void Add(const PerKind<Kind, T>& before, const PerKind<Kind, T>& after, double smallest, const Label& label,
           const Value& value) {
    for (const Id<Kind> id : Id<Kind>::All()) {
      const double diff = static_cast<double>(after[id]) - static_cast<double>(before[id]);
      // The entry with Order 0 is left out. Losses count as much as gains: with a `smallest` of 1,
      // a change of -3 gives a line and one of 0.5 doesn't. NaN fails the comparison and gives
      // none.
      if (id.Order != 0 && std::abs(diff) >= smallest) Add(label(id), value(id, diff));
    }
  }

  std::string text;

 private:
  std::string _heading;
};

}  // namespace

std::string OfflineReport(const Main& main, const Save& S, const SaveR& SR, float fullSeconds,
                          float nerfedSeconds) {
  const Save& now = main.S;
  const SaveR& nowR = main.SR;
  const auto name = [](AnyId id) { return Name(id); };
  const auto in = [](SentenceId sentence) {
    return [sentence](AnyId id) { return Sentence(sentence, Name(id)); };
  };
  const auto number = [&](AnyId, double diff) { return main.numbers.tDigit(diff, {.toShowSign = true}); };
  const auto levels = [&](AnyId id, double diff) {
    return Sentence(DomainSentence::XXX_levels_Offline, number(id, diff));
  };
  const auto counted = [&](SentenceId sentence) {
    // The returned lambda copies `sentence`, because the parameter is gone by the time Lines::Add
    // calls it.
    return [&main, sentence](AnyId, double diff) { return Sentence(sentence, main.numbers.tDigit(diff)); };
  };
  const auto amount = [&](AnyId, double diff) {
    return main.numbers.tDigit(diff, {.decimal_point = 2, .removeZero = true, .toShowSign = true});
  };

  Lines lines;
  lines.Heading(Name(Word("doneWithoutYou")));
  // Both tables of clears share the heading above; whichever has the first line brings it out.
  lines.Add(S.clearNum_instant, now.clearNum_instant, 1, in(DomainSentence::Cleared_XXX_Offline),
            counted(DomainSentence::XXX_times_Offline));
  lines.Add(S.clearNum_loop, now.clearNum_loop, 1, in(DomainSentence::Cleared_XXX_Offline),
            counted(DomainSentence::XXX_times_Offline));
  lines.Heading(Name(Word("dungeonsAndEnemies")));
  lines.Add(SR.clearNum_Dungeon, nowR.clearNum_Dungeon, 1, name, counted(DomainSentence::XXX_times_Offline));
  lines.Add(S.defeated_enemy, now.defeated_enemy, 1, in(DomainSentence::Defeated_XXX_Offline),
            counted(DomainSentence::XXX_times_Offline));

  lines.Heading(Name(OtherId(OtherKind::Ally)));
  lines.Add(S.research_ally, now.research_ally, 1, in(DomainSentence::XXX_research_Offline), number);
  // Goes ally by ally instead of table by table, so that the levels of one ally stand together.
  // Lines::Add for whole tables would list all allies for one sort of level first.
  for (const AllyId ally : AllyId::All()) {
    const auto addLevel = [&](const PerKind<AllyKind, int64_t>& before,
                              const PerKind<AllyKind, int64_t>& after, OtherId word) {
      // Subtracted as integers and converted afterwards, so that even very high levels give an
      // exact small difference.
      const auto diff = static_cast<double>(after[ally] - before[ally]);
      if (ally.Order != 0 && std::abs(diff) > 1)  // a single level is not reported
        lines.Add(Sentence(DomainSentence::AsB, Name(ally), Name(word)), number(ally, diff));
    };
    addLevel(S.levels_ally, now.levels_ally, OtherKind::Level);
    addLevel(S.physicalLevels_ally, now.physicalLevels_ally, OtherKind::PhysicalLevel);
    addLevel(S.magicalLevels_ally, now.magicalLevels_ally, OtherKind::MagicalLevel);
    addLevel(S.specialLevels_ally, now.specialLevels_ally, OtherKind::SpecialLevel);
  }
  lines.Heading(Name(Word("moreOrLess")));
  const double deposit = now.goldBank_equipment.value - S.goldBank_equipment.value;
  // Resources need their own loop, since some are hidden, one is shown in another way, and the
  // bank's line belongs next to the gold. For ePoint3 a fall from 50 to 20 is shown as 20, the
  // number left, but a rise from 20 to 50 as a gain of 30.
  for (const ResourceId id : ResourceId::All()) {
    const double diff = now.current_resource[id] - S.current_resource[id];
    // Internal counters aren't shown.
    if (id != ResourceKind::nothing && std::abs(diff) >= SmallestReported &&
        (*main.resources)[id].data.ToShow)
      // These points are used up automatically; then their number is shown instead of the loss.
      lines.Add(Name(id), id == ResourceKind::ePoint3 && diff < 0
                              ? main.numbers.tDigit(now.current_resource[id])
                              : amount(id, diff));
    // Doesn't depend on whether the gold itself has changed. Only growth of the bank is told; a
    // smaller balance gives no line.
    if (id == ResourceKind::gold && deposit >= SmallestReported)
      lines.Add(Name(PopupKindId(PopupKind::crystal_convertor)), amount(id, deposit));
  }
  lines.Add(S.value_PermanentResource_act, now.value_PermanentResource_act, SmallestReported, name, amount);
  // The threshold is coarser than for the permanent resources above: a change of 0.5 is reported
  // there but not here.
  lines.Add(S.currentValue_hourlyResource, now.currentValue_hourlyResource, 1, name, amount);
  lines.Heading(Name(ElementId(ElementKind::routine)));
  lines.Add(SR.levels_ability, nowR.levels_ability, 1, name, levels);
  lines.Heading(Name(ElementId(ElementKind::party_equipment)));
  // The first number is the change in level, the second the experience that the equipment has now,
  // not what it gained.
  lines.Add(S.passiveSkillLevel_equipment, now.passiveSkillLevel_equipment, 1, name,
            [&](EquipmentId id, double diff) {
              return Sentence(DomainSentence::Equipment_Offline, number(id, diff),
                              main.numbers.tDigit(now.exp_equipment[id]));
            });
  // Goes through the items owned before the absence, so one that was added since then isn't
  // listed, and one that is gone is skipped. A level that has fallen is reported too.
  for (const auto& [id, before] : S.uniqueEquipmentSave.dic) {
    const auto item = now.uniqueEquipmentSave.dic.find(id);
    if (item == now.uniqueEquipmentSave.dic.end() || item->second.level == before.level) continue;
    lines.Add(item->second.name,
              Sentence(DomainSentence::Equipment_Offline,
                       main.numbers.tDigit(static_cast<double>(item->second.level - before.level),
                                           {.toShowSign = true}),
                       main.numbers.tDigit(item->second.exp)));
  }
  lines.Heading(Name(Word("addedToPot")));
  for (const ResourceId id : ResourceId::All()) {
    const double diff =
        now.alchemySave.pot.ingredients[id].AddedQuantity - S.alchemySave.pot.ingredients[id].AddedQuantity;
    // Written as a negated comparison so that NaN is skipped as well; `< 1` would let it through.
    if (id == ResourceKind::nothing || !(std::abs(diff) >= 1)) continue;
    lines.Add(Name(id) + " (" + Name(DomainElement::alchemy) + ")", number(id, diff));
  }

  const std::string footer = "\n\n<align=right>" + Sentence(DomainSentence::Footer_OfflineBonus) + "</align>";
  // Headings without lines leave no text, so this holds exactly when nothing was reported.
  if (lines.text.empty()) return Sentence(DomainSentence::Zero_OfflineBonus) + footer;

  // The middle value is the share that counted, in percent: 3600 of 7200 seconds give 50. As the
  // divisor, fullSeconds must not be 0 here.
  std::string summary = Sentence(DomainSentence::Label_Offline, DoubleTimeToDate(fullSeconds),
                                 nerfedSeconds / fullSeconds * 100, DoubleTimeToDate(nerfedSeconds));
  // Needs the uncut length of the absence: a value already limited to LongestAbsence is not
  // greater, and the remark would never appear.
  if (fullSeconds > LongestAbsence) summary += " " + Sentence(Word("longerThanTwoYears"));
  return summary + lines.text + footer;
}
