#include "ui/settings/OptionsScreen.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/settings/Language.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "ui/model/Markup.h"

OptionsScreen::OptionsScreen(Main& shown) : Screen(shown) {
  for (int column = 1; column <= 3; ++column) {
    _columns[column - 1] = new OptionList(shown, ElementKind::option, column);
    _columns[column - 1]->setParent(this);
  }
}

void OptionsScreen::Refresh() {
  for (OptionList* column : _columns) column->Refresh();
}

void OptionsScreen::chooseLanguage(int language) {
  emit changed();  // the list shows the old one until the player agrees
  if (language != Language()) AskToChangeLanguage(main.process, main.windows, &main, LanguageAt(language));
}

void OptionsScreen::switchLayout() { SwitchMode(main.process, main.windows, &main); }
void OptionsScreen::coverPage() { main.lowCpuMode->StartMode(); }

std::shared_ptr<const IPopUpInfo> OptionsScreen::Info(int) {
  return MakePopUpInfo(
      [](PopUp& popUp) { popUp.textPros[0] = Description(PopupKindId(PopupKind::lowCpuMode)); });
}

QString OptionsScreen::LanguageName() const { return LabelText(Name(OtherId(OtherKind::LanguageSetting))); }
QString OptionsScreen::LayoutName() const { return LabelText(Name(OtherId(OtherKind::MobileModeSetting))); }
QString OptionsScreen::CoverName() const { return LabelText(Name(PopupKindId(PopupKind::lowCpuMode))); }
