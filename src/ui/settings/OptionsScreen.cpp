/*
 * Arranges the options under headings, with one OptionList for each group, and passes the choice
 * of language, the layout switch and the low-CPU button on to the game. The lists are made once in
 * the constructor, and Refresh only renews their rows.
 */
#include "ui/settings/OptionsScreen.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/start/Language.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/PopupKind.h"

OptionsScreen::OptionsScreen(Main& shown) : Screen(shown) {
  using enum OptionGroup;
  const std::pair<const char*, OptionGroup> groups[] = {
      {"display", display}, {"messages", messages}, {"power", power}, {"confirmations", confirmations},
      {"lists", lists},     {"gameplay", gameplay}};
  // QML finds each list by this key, so a renamed key must be renamed there too.
  for (const auto& [key, group] : groups)
    _groups[key] = QVariant::fromValue(MakePart<OptionList>(ElementKind::option, group));
}

void OptionsScreen::Refresh() {
  // The const view keeps the loop from detaching, and so copying, the shared map.
  for (const QVariant& group : std::as_const(_groups)) group.value<OptionList*>()->Refresh();
}

void OptionsScreen::chooseLanguage(int language) {
  emit changed();  // the list shows the old one until the player agrees
  // Choosing the current language again asks nothing.
  if (language != Language()) AskToChangeLanguage(main.process, main.windows, &main, LanguageAt(language));
}

void OptionsScreen::switchLayout() { SwitchMode(main.process, main.windows, &main); }
void OptionsScreen::Click(Spot) { main.lowCpuMode->StartMode(); }

std::shared_ptr<const IPopUpInfo> OptionsScreen::Info(Spot) {
  return MakePopUpInfo([](PopUp& popUp) { popUp.title = Description(PopupKindId(PopupKind::lowCpuMode)); });
}
