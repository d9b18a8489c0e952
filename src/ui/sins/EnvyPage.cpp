/*
 * Puts together the envy page: the list of routines, beside it a panel with the strategies, and
 * within that panel a list where envy levels are bought. EnvyPanel::Refresh also refreshes the
 * list of levels, as the panel owns the only pointer to it used here. Strategies are passed around
 * as their enum values and routines as their ids, so each action goes straight to the game's own
 * objects.
 */
#include "ui/sins/EnvyPage.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/resources/Resources.h"
#include "game/routines/Routines.h"
#include "game/sins/Envy.h"
#include "game/sins/EnvyContent.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

// The envy levels of the routines, which are bought and last through all lives.
class EnvyLevels : public ChoiceList {
 public:
  explicit EnvyLevels(Main& shown) : ChoiceList(shown, Name(Word("buyEnvyLevels")), "awards", "+") {
    if (!IsMobile(shown.process)) _words = ProseText(Name(Word("envyLevels")));  // the phone has no room
  }

  void Refresh() override {
    const Resource& sin = (*main.resources)[DomainResource::sin];
    const double points = main.S.current_resource[DomainResource::envyUpgradePoint];
    // On the phone the prices below name the points.
    const std::string label = IsMobile(main.process) ? "" : Name(DomainResource::envyUpgradePoint) + " : ";
    // The points are rounded down so that the note never promises more than there is: 2.96 is
    // shown as 2.9, and a price of 3 doesn't look affordable.
    _note = LabelText(label + Sentence(Word("envyPoints"),
                                       main.numbers.tDigit(points, {.decimal_point = 1, .toRoundDown = true}),
                                       Name(DomainResource::sin), main.numbers.tDigit(sin.GetValue()),
                                       main.numbers.tDigit(sin.Max())));
    std::vector<ChoiceRow> rows;
    for (const Envy_Routine* routine : main.envy->List()) {
      if (!routine->IsShown()) continue;
      // RowOf fills in the usual row of a routine, and the lines below replace what differs when
      // buying levels, so they must come after it. The reference is good only until the next
      // emplace_back, which may move the rows.
      ChoiceRow& row = rows.emplace_back(RowOf(*routine));
      row.words = LabelText(routine->UpgradePrice());
      row.level =
          LabelText(Sentence(Word("level"), main.numbers.tDigit(static_cast<double>(routine->EnvyLevel()))));
      row.hasSwitch = false;
      row.ready = routine->CanUpgrade();
    }
    SetRows(std::move(rows));
  }
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override { return Get(at.row).UpgradeInfo(); }
  std::vector<Command> Commands(Spot at) override {
    return {{Name(OtherId(OtherKind::Envy_Level)) + " +", [this, at] { Click(at); }, true,
             [this, at] { return Get(at.row).CanUpgrade(); },
             [] { return Sentence(DomainSentence::Resource_Lack_Announce); }}};
  }
  void Click(Spot at) override { Get(at.row).Upgrade(); }

 private:
  // The cast throws std::bad_cast for a routine of another kind, so only ids from this list's rows
  // may be passed.
  Envy_Routine& Get(int id) const { return dynamic_cast<Envy_Routine&>(*(*main.routines)[RoutineId(id)]); }
};

}  // namespace

EnvyPage::EnvyPage(Main& shown) : HabitPage(shown, "envy", BuyAmountEnum::envy) {
  // Binding the list to one name makes sure that begin and end come from the same container, even
  // if List returns a copy.
  const auto& family = shown.envy->List();
  Add(Name(Word("assignHabits")), "routine", {family.begin(), family.end()});
  AddBeside(MakePart<EnvyPanel>(), "EnvyPanel.qml");
}

EnvyPanel::EnvyPanel(Main& shown)
    : Screen(shown),
      _title(LabelText(Sentence(DomainSentence::Current_XXX, Name(OtherId(OtherKind::strategy_envy))))),
      _levels(MakePart<EnvyLevels>()) {
  // A name's position is its enum value, so the strategies must be numbered from 0 without gaps.
  // Info and choose cast such positions back.
  for (int i = 0; i < Envy::StrategyCount; ++i)
    _strategies.push_back(LabelText(Envy::NameOf(static_cast<Strategy>(i))));
}

void EnvyPanel::Refresh() {
  const Envy& envy = *main.envy;
  const auto times = [this](double factor) {
    return "x" + main.numbers.tDigit(factor, {.decimal_point = 1, .toRoundDown = true});
  };
  _current = static_cast<int>(envy.CurrentStrategy());
  _next = static_cast<int>(envy.NextStrategy());
  // Without this, each refresh would append another set, and the multipliers would no longer match
  // the names by position.
  _multipliers.clear();
  for (int i = 0; i < Envy::StrategyCount; ++i)
    _multipliers.push_back(LabelText(envy.MultiplierText(static_cast<Strategy>(i))));
  _sin = LabelText(times(envy.SinDropMultiplier()));
  _total = LabelText(envy.GlobalMultiplierText());
  _levels->Refresh();
  // One signal covers all the properties, so it is sent after the last of them is set.
  emit changed();
}

std::shared_ptr<const IPopUpInfo> EnvyPanel::Info(Spot at) {
  // The parts are tested before the row. What is neither of these two parts nor the row of a
  // strategy gets the info about the sin multiplier.
  if (at.part == Summary) return main.routines->SummaryInfo(LevelEffectSummaryKind::envy_routine);
  if (at.part == Total) return main.envy->GlobalMultiplierInfo();
  if (at.row >= 0) return main.envy->Info(static_cast<Strategy>(at.row));
  return main.envy->SinDropInfo();
}

// The choice only sets the next strategy; the current one is left to the game, and the panel shows
// both. The number must be a position in the list of names.
void EnvyPanel::choose(int strategy) { main.envy->SetNextStrategy(static_cast<Strategy>(strategy)); }
