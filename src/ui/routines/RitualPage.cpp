/*
 * Fills the page of the two rituals from the game state and carries out the dark ritual's click,
 * command, tip and shortcut. Refresh copies the game's figures into fields that QML reads as
 * properties, and a single signal at its end announces the whole set. The sacred ritual has its
 * own child panel, which is refreshed first and answers its own clicks.
 */
#include "ui/routines/RitualPage.h"

#include <algorithm>
#include <cmath>

#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/routines/DarkRitual.h"
#include "game/settings/Shortcut.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "ui/model/Markup.h"
#include "ui/routines/SacredRitualPanel.h"

namespace {

QStringList Labels(const std::vector<std::string>& texts) {
  QStringList labels;
  for (const std::string& text : texts) labels += LabelText(text);
  return labels;
}

}  // namespace

RitualPage::RitualPage(Main& shown) : Screen(shown), _sacredRitual(MakePart<SacredRitualPanel>()) {}

Screen* RitualPage::SacredRitual() const { return _sacredRitual; }

void RitualPage::Refresh() {
  _sacredRitual->Refresh();
  const DarkRitual& ritual = *main.darkRitual;
  main.darkRitual->HideMark();
  _known = main.elements->IsShown(ElementKind::darkRitual);
  if (!_known) return;
  _ready = ritual.Available();
  _wait = LabelText(ritual.RemainingTimeToString());
  constexpr double Steps = 60;  // the water rises in so many steps, because each one repaints the picture
  // Rounding down means that the water is full only once the whole time has passed, and the cap at
  // 1 keeps it full afterwards. For example, 0.508 of the time gives 30.48 steps, floored to 30,
  // so 0.5 is shown until step 31 is reached.
  _water = std::floor(std::min(main.S.timeFromLastAscend / DarkRitual::TIME_CONDITION, 1.0) * Steps) / Steps;
  const DarkRitual::Prospect prospect = ritual.GetProspect();
  _gone = Labels(prospect.gone);
  _stays = Labels(prospect.stays);
  _talentNow = LabelText(prospect.talentNow);
  _talentAfter = LabelText(prospect.talentAfter);
  _talentLater = LabelText(prospect.talentLater);
  _talentFalls = ritual.TalentFalls();
  _factors = TableLines(ritual.FactorsText());
  emit changed();
}

void RitualPage::Click(Spot) { main.darkRitual->DoShallowAscendWithWindow(); }

std::vector<Command> RitualPage::Commands(Spot at) {
  // The conditions ask the game at the moment they are called, not the fields of the last Refresh.
  return {{Name(DomainOther::Dark_Ritual), [this, at] { Click(at); }, false,
           [this] { return main.darkRitual->Available(); },
           [this] { return main.darkRitual->RemainingTimeToString(); }},
          HelpCommand(main, HelpSectionLabelList::dark_ritual)};
}

std::shared_ptr<const IPopUpInfo> RitualPage::Info(Spot) { return main.darkRitual->Info(); }

std::optional<ShortcutId> RitualPage::Shortcut(Spot) const { return ShortcutId{ShortcutKind::darkRitual}; }
