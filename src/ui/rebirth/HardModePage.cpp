/*
 * Shows the hard modes by label, one mode at a time, and what a pride level of the player's choice
 * does. Three values steer it: the label, the page number and the level. The methods for tabs,
 * pages and level change only these, and Refresh works out the texts and flags from them and from
 * the game's state. ShowTabs has to run before ShowMode, because it may move _label to a tab that
 * exists.
 */
#include "ui/rebirth/HardModePage.h"

#include <algorithm>
#include <utility>

#include "engine/Text.h"
#include "game/content/rows/HardmodeMasterData.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Markup.h"

namespace {

std::string GetExplanation(const Mode& mode) {
  const auto section = [](const std::string& label, const std::string& text) {
    return text.empty() ? text : "<b>" + label + "</b>\n" + text;
  };
  // Two lines a and b become "- a" and "- b", one below the other. No lines give an empty text,
  // and section then leaves out the label as well.
  const auto list = [](const std::vector<std::string>& lines) {
    return lines.empty() ? "" : "- " + Join(lines, "\n- ");
  };
  return Join(std::vector{section(Name(Word("hardModeGoal")), mode.Condition()),
                          section(Name(DomainOther::restriction_label), list(mode.Restriction())),
                          section(Name(DomainOther::reward_label), list(mode.Rewards())),
                          section(Name(DomainOther::description_label), mode.Description())},
              "\n\n");
}

QString NameOfMode(const Mode* mode) { return mode ? LabelText(mode->NameToString()) : QString(); }

}  // namespace

void HardModePage::Refresh() {
  ShowTabs();
  ShowMode();
  _running = NameOfMode(main.hardModeRoot->CurrentMode());
  _next = _running.isEmpty() ? NameOfMode(main.hardModeRoot->ReservedMode()) : _running;
  _knowsReincarnation = main.elements->IsShown(ElementKind::reincarnation);
  _levelEffects = ProseText(main.hardmodeRestrictions->PrideLevelEffectToString(display_level));
  emit changed();
}

// A label without a mode on offer has no tab.
void HardModePage::ShowTabs() {
  std::vector<TabRow> tabs;
  for (const HardmodeLabelId label : HardmodeLabelId::All()) {
    if (main.hardModeRoot->GetModesBy(label).empty()) continue;
    tabs.push_back({.id = label.Order, .name = LabelOf(label), .current = label == _label});
  }
  // If the open label has no modes, no tab was marked above, so the first one is opened and _label
  // follows it for ShowMode. Without tabs _label stays as it was.
  if (!tabs.empty() && std::ranges::none_of(tabs, &TabRow::current)) {
    tabs.front().current = true;
    _label = HardmodeLabelId(tabs.front().id);
  }
  _rows.Set(std::move(tabs));
}

void HardModePage::ShowMode() {
  const std::vector<const Mode*> modes = main.hardModeRoot->GetModesBy(_label);
  // The page number is shared by the tabs, so it can lie past the end of this one. With
  // currentIndex 5 and 3 modes, index is 2, the place reads 3 / 3 and there is no next page, as 6
  // < 3 fails. currentIndex keeps its 5 for a longer tab. Without modes index is -1 and is not
  // used.
  const int count = static_cast<int>(modes.size()), index = std::min(currentIndex, count - 1);
  _mode = modes.empty() ? nullptr : modes[index];
  _title = NameOfMode(_mode);
  _hasPrevious = currentIndex > 0;
  _hasNext = currentIndex + 1 < count;
  if (!_mode) return;
  _place = QString("%1 / %2").arg(index + 1).arg(count);
  _explanation = ProseText(GetExplanation(*_mode));
  _canReserve = main.hardModeRoot->CanReserve(_mode->data.kind);
  _reserveText =
      LabelOf(_mode->HasBeenCleared() ? DomainOther::Cleared_Hardmode : DomainOther::Reserve_Hardmode);
}

void HardModePage::Click(Spot at) {
  // Reserves the mode found by the last Refresh, even if _label has changed since.
  if (at.part == Reserve && _mode) main.hardModeRoot->Reserve(_mode->data.kind);
}

std::vector<Command> HardModePage::Commands(Spot) { return {HelpCommand(main, HelpSectionLabelList::pride)}; }

std::shared_ptr<const IPopUpInfo> HardModePage::Info(Spot at) {
  if (at.part == RewardSummary) return main.hardModeRoot->RewardSummary();
  if (at.part == Reserve) {
    const Mode* const running = main.hardModeRoot->CurrentMode();
    if (!running) return nullptr;
    // The name is copied into the closure, so the text doesn't need the Mode object later.
    return MakePopUpInfo([name = running->NameToString()](PopUp& popUp) {
      popUp.title = Sentence(Word("hardModeRuns"), name);
    });
  }
  // The closure reads display_level when it runs, so the text follows the calculator.
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(DomainOther::PrideLevel);
    popUp.words = Name(DomainOther::PrideLevelDescription);
    popUp.AddSection(Name(DomainOther::restriction_label),
                     main.hardmodeRestrictions->PrideLevelEffectToString(display_level));
  });
}

void HardModePage::openTab(int label) { _label = HardmodeLabelId(label); }

void HardModePage::previousPage() {
  if (!_hasPrevious) return;
  // Another tab may have more pages.
  const int count = static_cast<int>(main.hardModeRoot->GetModesBy(_label).size());
  currentIndex = std::min(currentIndex, count - 1) - 1;
}

void HardModePage::nextPage() {
  if (_hasNext) ++currentIndex;
}

void HardModePage::cancelReserve() { main.hardModeRoot->CancelReservedMode(); }

void HardModePage::cancelSelect() { main.hardModeRoot->CancelSelectWithWindow(); }

void HardModePage::openReincarnation() { emit pageWanted(DomainElement::reincarnation.Order); }

void HardModePage::changeLevel(int level) {
  // A level outside 1 to 100 is dropped, not clamped: after a call with 101 the old level stays.
  if (level >= 1 && level <= HighestLevel()) display_level = level;
}
