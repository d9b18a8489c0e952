/*
 * Shows the plate of orbs and the buttons that choose between its templates. Both panels read the
 * alchemy state in Refresh and send clicks to its selection or templates, so an effect appears
 * with the next Refresh. Choosing an orb and confirming are two steps, and the selection holds the
 * state between them.
 */
#include "ui/alchemy/PlatePanel.h"

#include "game/alchemy/Alchemy.h"
#include "game/Main.h"
#include "game/settings/Shortcut.h"
#include "game/sloth/CellSetting.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"

// Row ids are places in the list, and the new orb is added last. Its id therefore equals the
// number of orbs on the plate, which is MAX_ORB_COUNT for a full one, and Click knows it by that
// number.
static_assert(PlatePanel::NewOrb == AlchemyConfig::MAX_ORB_COUNT);

// ---- The plate

void PlatePanel::Refresh() {
  const OrbTemplates& templates = main.alchemy->templates;
  const OrbTransmutation& transmutation = main.alchemy->transmutation;
  const OrbSelection& selection = main.alchemy->selection;

  std::vector<OrbRow> rows;
  const auto add = [&](const Orb& orb, bool isChosen) {
    rows.push_back({.id = static_cast<int>(rows.size()),
                    .colour = LabelText(orb.type.Name()),
                    .rank = LabelText(OrbNameUtility::GetTotalRank(orb)),
                    .name = LabelText(OrbNameUtility::GetName(orb)),
                    .effects = LabelText(OrbNameUtility::GetEffect(main, orb)),
                    .chosen = isChosen});
  };
  // The size is taken before add appends, so it is the index of this very orb: 0 for the first, 1
  // for the second.
  for (const Orb& orb : templates.Plate()) add(orb, selection.IsSelected(static_cast<int>(rows.size())));
  _isChoosing = transmutation.HasNewOrb();
  if (_isChoosing)
    add(transmutation.NewOrb(), selection.GetCurrentState() == OrbSelection::State::NewOrbSelected);
  _rows.Set(std::move(rows));

  const int index = templates.CurrentIndex();
  _templateName = LabelText(std::to_string(index) + ". " + templates.GetName(index));
  // A notice takes the place of the colour bonus; when it is empty, the bonus is worked out from
  // the orbs on the plate.
  const std::string notice = main.effectCalculator->Get(LevelEffectSummaryKind::alchemy).Notice();
  _colourBonus =
      LabelText(notice.empty() ? Detail(OrbTypeBonus(templates.Plate()), main, 1, 1, "\n") : notice);
  _explanation = LabelText(selection.Explanation());
  _canConfirm = selection.CanExecute();
  emit changed();
}

void PlatePanel::Click(Spot at) {
  if (at.part == Summary) return;
  if (at.row == NewOrb) return main.alchemy->selection.SelectNewOrbToSmash();
  main.alchemy->selection.SelectExistingOrbToSmash(at.row);
}

std::shared_ptr<const IPopUpInfo> PlatePanel::Info(Spot at) {
  if (at.part != Summary) return nullptr;
  // Captures the Main and not the panel, so the info does not depend on the panel's life.
  return MakePopUpInfo([&main = main](PopUp& popUp) {
    popUp.title = Name(DomainElement::alchemy) + " " + Name(DomainOther::Effect_Summary);
    popUp.words = main.effectCalculator->Get(LevelEffectSummaryKind::alchemy).Detail();
  });
}

std::vector<Command> PlatePanel::Commands(Spot) {
  return {HelpCommand(main, HelpSectionLabelList::alchemy_plate)};
}

void PlatePanel::choose(int id) { Click({id}); }

void PlatePanel::confirm() { main.alchemy->selection.Confirm(); }

void PlatePanel::nextTemplate() { main.alchemy->templates.IncrementIndex(); }

void PlatePanel::previousTemplate() { main.alchemy->templates.DecrementIndex(); }

// ---- Templates

void OrbTemplateButtons::Refresh() {
  const OrbTemplates& templates = main.alchemy->templates;
  std::vector<OrbTemplateRow> rows;
  // Max is itself a valid index: a Max of 4 gives five buttons, 0 to 4.
  for (int index = 0; index <= templates.Max(); ++index)
    rows.push_back({index, index == templates.CurrentIndex()});
  _rows.Set(std::move(rows));
}

void OrbTemplateButtons::Click(Spot at) {
  if (heldModifiers & Qt::ControlModifier) return AskForName(at.row);
  main.alchemy->templates.ChangeIndex(at.row);
}

void OrbTemplateButtons::AskForName(int id) {
  // The name arrives through the callback, which takes id by value and holds no pointer to the
  // buttons, so they need not live until then. The last argument is the name as it is stored now.
  main.windows.CreateInputField(
      [&templates = main.alchemy->templates, id](const std::string& name) { templates.ChangeName(id, name); },
      Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")),
      main.S.alchemySave.plate.templates[id].name);
}

std::shared_ptr<const IPopUpInfo> OrbTemplateButtons::Info(Spot at) {
  return MakePopUpInfo([&templates = main.alchemy->templates, at](PopUp& popUp) {
    popUp.title = templates.GetName(at.row);
    popUp.words = templates.GetDescription(at.row);
  });
}

std::vector<Command> OrbTemplateButtons::Commands(Spot at) {
  // Use calls ChangeIndex itself instead of Click, so a held Control key cannot turn it into
  // renaming.
  return {{Name(OtherId(OtherKind::Use)), [this, at] { main.alchemy->templates.ChangeIndex(at.row); }},
          {Name(DomainSelectionWord::nameEdit_slot), [this, at] { AskForName(at.row); }}};
}

std::optional<ShortcutId> OrbTemplateButtons::Shortcut(Spot at) const {
  return ShortcutId{ShortcutKind::orbTemplate, at.row};
}

std::optional<SlothId> OrbTemplateButtons::Queueable(Spot at) const {
  return SlothId{SlothKind::orbTemplate, at.row};
}
