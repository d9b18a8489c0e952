/*
 * Runs a page of three views with the dust amounts in common. Refresh updates the flags and
 * amounts, then just the parts of the view in sight, and emits changed once at the end; show
 * merely stores the choice for it.
 */
#include "ui/alchemy/AlchemyPage.h"

#include <utility>

#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "ui/alchemy/PlatePanel.h"
#include "ui/alchemy/PotPanel.h"
#include "ui/alchemy/TarotPanel.h"
#include "ui/model/Markup.h"
#include "ui/settings/OptionList.h"

AlchemyPage::AlchemyPage(Main& shown)
    : Screen(shown),
      _ingredients(MakePart<IngredientList>()),
      _options(MakePart<OptionList>(ElementKind::alchemy)),
      _pot(MakePart<PotPanel>()),
      _plate(MakePart<PlatePanel>()),
      _templates(MakePart<OrbTemplateButtons>()),
      _tarot(MakePart<TarotPanel>()) {}

void AlchemyPage::Refresh() {
  const Alchemy& alchemy = *main.alchemy;
  _potIsReady = alchemy.transmutation.CanFirstTransmute();
  // exchange returns the old flag after storing the new one, so the view turns only when an orb
  // begins to wait. The player can then go back to the pot while it still waits.
  if (!std::exchange(_orbWaits, alchemy.transmutation.HasNewOrb()) && _orbWaits) _view = PlateView;
  for (const Dust& dust : alchemy.dusts.GetAll())
    _dusts[LabelText(dust.Type.Name())] = LabelText(main.numbers.tDigit(dust.Value));

  if (_view == PotView) {
    for (Screen* part : {_ingredients, _options, _pot}) part->Refresh();
  } else if (_view == PlateView) {
    for (Screen* part : {_plate, _templates}) part->Refresh();
  } else {
    _tarot->Refresh();
  }
  emit changed();
}

std::shared_ptr<const IPopUpInfo> AlchemyPage::Info(Spot) {
  return MakePopUpInfo([&dusts = main.alchemy->dusts](PopUp& popUp) {
    popUp.title = dusts.GetSummary() + "\n\n" + Name(Word("dustComesFromOrbs"));
  });
}

std::vector<Command> AlchemyPage::Commands(Spot) {
  return {HelpCommand(main, HelpSectionLabelList::alchemy)};
}

// A number other than PotView and PlateView counts as the tarot in Refresh.
void AlchemyPage::show(int view) { _view = view; }
