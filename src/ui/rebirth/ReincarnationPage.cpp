/*
 * Shows what ending this life would bring, offers the choice of the next scenario and starts the
 * ending itself. Refresh copies the state of the game objects into the properties and then signals
 * once. The choice is kept in selectNextVarnel: a click in the list changes it there, and both the
 * marked row and the text about the next life are read back from it.
 */
#include "ui/rebirth/ReincarnationPage.h"

#include "game/content/rows/VarnelInfo.h"
#include "game/dealings/Dealing.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/VarnelKind.h"
#include "ui/model/Markup.h"
#include "ui/routines/SacredRitualPanel.h"

void NextScenarioList::Refresh() {
  const VarnelId none = VarnelKind::nothing, chosen = main.selectNextVarnel->SelectedVarnel();
  // The first row stands for no scenario. Its id is a VarnelId as well, so Click passes it on like
  // the others.
  std::vector<ScenarioRow> rows{{.id = none.Order, .name = LabelOf(none), .chosen = chosen == none}};
  for (const Varnel& varnel : main.scenarios->List()) {
    rows.push_back({.id = varnel.info.VarnelId.Order,
                    .name = LabelText(varnel.Name()),
                    .cleared = varnel.ClearNum() > 0,
                    .blocked = !varnel.RestrictionHasMet(),
                    .chosen = chosen == varnel.info.VarnelId});
  }
  _rows.Set(std::move(rows));
}

void NextScenarioList::Click(Spot at) { main.selectNextVarnel->Select(VarnelId(at.row)); }

std::vector<Command> NextScenarioList::Commands(Spot at) {
  // The closures ask the game when they are called, so the command follows changes made after it
  // was built.
  return {{Name(Word("chooseScenario")), [this, at] { Click(at); }, false,
           [this, at] { return main.selectNextVarnel->CanSelect(VarnelId(at.row)); },
           [this, at] {
             return ReasonOf(main, WhyNot(main, main.scenarios->Find(VarnelId(at.row))->info.Restrictions));
           }}};
}

std::shared_ptr<const IPopUpInfo> NextScenarioList::Info(Spot at) {
  return main.selectNextVarnel->Info(VarnelId(at.row));
}

ReincarnationPage::ReincarnationPage(Main& shown) : Screen(shown), _scenarios(MakePart<NextScenarioList>()) {}

void ReincarnationPage::Refresh() {
  _scenarios->Refresh();
  const Reincarnation& rebirth = *main.reincarnation;
  const SelectNextVarnel& choice = *main.selectNextVarnel;
  _factors = TableLines("<b>" + Name(DomainOther::Total) + "</b>" + rebirth.NotTruncatedSinText() + "\n" +
                        rebirth.GetCalculationSentence());
  _sin = LabelText(rebirth.TruncatedSinText());
  _inStore = LabelText(rebirth.SinInStoreText());
  _pays = rebirth.SinThatFits() > 0;
  _obstacle = ProseText(rebirth.RestrictionText());

  const VarnelId next = choice.SelectedVarnel();
  // The obstacle must be set before this: with one, the next hard mode isn't asked for. The text
  // is then the first that applies of hard mode, no scenario and chosen scenario. With an obstacle
  // and a scenario chosen, for example, it is the label followed by the scenario's name.
  const std::string nextMode = _obstacle.isEmpty() ? main.hardModeRoot->GetNextModeString() : "";
  _nextLife =
      ProseText(!nextMode.empty()             ? nextMode
                : next == VarnelKind::nothing ? Name(OtherId(OtherKind::Reincarnation_NormalExplanation))
                                              : Name(DomainOther::nextHardmodeColon) + Name(next));
  _thisLife = ProseText(choice.CurrentVarnelText());
  _canGiveUp = choice.CanGiveUp();
  _knowsHardModes = main.elements->IsShown(ElementKind::hardmode);
  emit changed();
}

std::shared_ptr<const IPopUpInfo> ReincarnationPage::Info(Spot) {
  return main.reincarnation->Available() ? nullptr : main.reincarnation->RestrictionInfo();
}

// Clicks on scenarios go to the list's own Click, so the spot doesn't matter here.
void ReincarnationPage::Click(Spot) { main.reincarnation->DoDeepAscendWithWindow(); }

std::vector<Command> ReincarnationPage::Commands(Spot at) {
  std::vector<Command> commands = Screen::Commands(at);
  // The base builds the command; only its availability and its reason are replaced. front() relies
  // on the base returning at least one.
  commands.front().interactable = [this] { return main.reincarnation->Available(); };
  commands.front().whyNot = [this] { return main.reincarnation->RestrictionText(); };
  return commands;
}

void ReincarnationPage::giveUp() { main.selectNextVarnel->GiveUpWithWindow(); }
void ReincarnationPage::openHardModes() { emit pageWanted(DomainElement::hardmode.Order); }
