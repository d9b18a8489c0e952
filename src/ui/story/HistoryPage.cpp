/*
 * Lists the people of the story and, for one of them, the texts of the steps taken in this life.
 * Refresh rebuilds both lists and settles on a person: the remembered one, or at first the first
 * who has any steps. A memory's id packs the step and the clear into one number, which Info takes
 * apart again.
 */
#include "ui/story/HistoryPage.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/story/UpgradeActions.h"
#include "game/story/UpgradeName.h"
#include "ui/model/Markup.h"

namespace {
constexpr int MostTimes = 100;  // the most clears of a step that can have their own texts
}

void HistoryPage::Refresh() {
  const std::vector<HistorySection> sections = GetHistory(main);
  std::vector<ItemRow> people;
  const HistorySection* open = nullptr;
  for (const HistorySection& section : sections) {
    const bool isKnown = !section.actions.empty();
    people.push_back({.id = section.kind.Order, .name = LabelText(section.name), .blocked = !isKnown});
    if (section.kind.Order == _person || (_person < 0 && !open && isKnown)) open = &section;
  }
  _people.Set(std::move(people));

  std::vector<MemoryRow> memories;
  if (open) {
    for (const UpgradeAction* step : open->actions) {
      const UpgradeId id = step->Kind();
      // A step cleared 7 times that has 3 texts gives 3 memories; one without rows of its own
      // still gives 1.
      const int told = std::min(step->ClearNum(), std::max(1, GetRowCount(id)));
      for (int i = 0; i < told; ++i) {
        std::string text = UpgradeDescription(main, id, i);
        if (const std::string& answer = UpgradeAnswer(id, i); !answer.empty()) text += '\n' + answer;
        // Step 12 with i = 2 gets the id 1202; Info divides it back into step 12 and clear 3.
        memories.push_back({id.Order * MostTimes + std::min(i, MostTimes - 1), LabelText(UpgradeName(id, i)),
                            ProseText(text)});
      }
    }
  }
  _memories.Set(std::move(memories));

  if (open) _person = open->kind.Order;
  _personName = open ? LabelText(open->name) : QString();
  emit changed();
}

// Only stores the choice; the lists follow at the next Refresh.
void HistoryPage::remember(int person) { _person = person; }

std::shared_ptr<const IPopUpInfo> HistoryPage::Info(Spot at) {
  const UpgradeAction* upgrade = main.upgradeActions->Get(UpgradeId(at.row / MostTimes));
  if (!upgrade) return nullptr;
  const int clear = at.row % MostTimes + 1;
  return MakePopUpInfo([upgrade, clear](PopUp& popUp) { upgrade->ApplyPopUp(popUp, clear); });
}
