/*
 * Shows how far the sacred ritual has come towards the next rank and performs it on a click.
 * Refresh takes one snapshot of the ritual's figures and derives the count, the bar and the table
 * of terms from it, so that they agree with each other. The command and the tip read the game when
 * they are used, not that snapshot.
 */
#include "ui/routines/SacredRitualPanel.h"

#include <algorithm>

#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/resources/Resources.h"
#include "game/routines/SacredRitual.h"
#include "game/settings/Shortcut.h"
#include "game/sloth/CellSetting.h"
#include "game/stats/StatsTexts.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "ui/model/Markup.h"
#include "ui/settings/OptionList.h"

SacredRitualPanel::SacredRitualPanel(Main& shown)
    : Screen(shown), _options(MakePart<OptionList>(ElementKind::sacredRitual)) {}

Screen* SacredRitualPanel::Options() const { return _options; }

void SacredRitualPanel::Refresh() {
  _options->Refresh();
  const auto now = main.sacredRitual->GetDisplayInformation();
  // The table is put together from the bottom up. With a total of 1500 and 300 of it current, 1200
  // are spent, and a line with -1200 is set above the total. At rank 0, or with nothing spent, the
  // total stands alone.
  std::string total = TotalLine(main, now.TotalExp, 65, 0);
  // Earlier ranks have used up a part of the total.
  if (const double spent = now.TotalExp - now.CurrentExp; main.SR.rank > 0 && spent > 0)
    total = Name(Word("earlierRanks")) + "<indent=65%>-" + main.numbers.tDigit(spent) + "</indent>\n" + total;
  _known = main.elements->IsShown(ElementKind::ritual);
  _ready = main.sacredRitual->CanJudge();
  // While the ritual can be claimed, the text compares the ranks; otherwise it is just the present
  // rank.
  _rank = LabelText(_ready ? main.sacredRitual->CompareRankToString()
                           : Name(DomainOther::Rank) + " " + std::to_string(main.SR.rank));
  _count = LabelText(main.numbers.tDigit(now.CurrentExp) + " / " + main.numbers.tDigit(now.NextExp));
  // The bar stops at full although the count above goes on: 250 of 1000 gives 0.25, and 1300 of
  // 1000 gives 1. NextExp must not be 0, since clamping does not turn the NaN of 0 / 0 into a
  // number.
  _progress = std::clamp(now.CurrentExp / now.NextExp, 0.0, 1.0);
  _terms = TableLines(total + "\n" + now.StatsBreakdown);
  emit changed();
}

void SacredRitualPanel::Click(Spot) { main.sacredRitual->Perform(); }

std::vector<Command> SacredRitualPanel::Commands(Spot at) {
  return {{Name(DomainOther::Sacred_Ritual), [this, at] { Click(at); }, false,
           [this] { return main.sacredRitual->CanJudge(); },
           [] { return Sentence(DomainSentence::Resource_Lack_Announce); }},
          HelpCommand(main, HelpSectionLabelList::sacred_ritual)};
}

std::optional<ShortcutId> SacredRitualPanel::Shortcut(Spot) const {
  return ShortcutId{ShortcutKind::sacredRitual};
}
std::optional<SlothId> SacredRitualPanel::Queueable(Spot) const { return SlothId{SlothKind::sacredRitual}; }

std::shared_ptr<const IPopUpInfo> SacredRitualPanel::Info(Spot) {
  return MakePopUpInfo([this](PopUp& popUp) {
    const Resource& inspiration = (*main.resources)[ResourceKind::inspiration];
    // Rounding down keeps a value just below the maximum from looking full, such as 99.9 of 100.
    const auto whole = [this](double value) { return main.numbers.tDigit(value, {.toRoundDown = true}); };
    popUp.title = Sentence(DomainSentence::Current_XXX, Name(inspiration.kind)) + " : " +
                  whole(inspiration.GetValue()) + "/" + whole(inspiration.Max());
    // Waste of less than 1 is left out, so that the warning does not appear for a mere fraction.
    if (const double wasted = main.sacredRitual->WastedInspiration(); wasted >= 1)
      popUp.words = Sentence(Word("inkIsWasted"), main.numbers.tDigit(wasted));
  });
}
