#include "ui/settings/OptionsScreen.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/start/Language.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ValueOptionKind.h"

namespace {

struct OptionGroup {
  const char* key;
  std::vector<OptionKind> switches;
  std::vector<ValueOptionKind> numbers;
};

// The last group takes every option that no other names.
const std::vector<OptionGroup>& OptionGroups() {
  using enum OptionKind;
  static const std::vector<OptionGroup> groups = {
      {"display",
       {resource_highlight, animation, darkmode, scientificNotation},
       {ValueOptionKind::sentificNotationDigit}},
      {"messages",
       {announce_resourceMaxLack, enableDisablingTooltip, disable_color_popup, announce_dungeon,
        showAdditionalEffectNameOnTooltip},
       {}},
      {"power", {vsync}, {ValueOptionKind::thresholdAutoLowCpuMode}},
      {"confirmations",
       {enableDarkritualConfirmWindow, enableEatAllConfirmationWindow, enableExamineAllConfirmationWindow,
        enableNextActionConfirmationWindow},
       {}},
      {"lists",
       {allylevelUp_maxed_filter, enableShortcutToAutoPutIn, hidePurchasedItem, enable_pin,
        reverseDungeonHotkey},
       {}},
      {"gameplay", {}, {}}};
  return groups;
}

const OptionGroup& GroupOf(const AnyId& option) {
  for (const OptionGroup& group : OptionGroups()) {
    if (std::ranges::any_of(group.switches, [&](OptionKind each) { return option == OptionId(each); }) ||
        std::ranges::any_of(group.numbers,
                            [&](ValueOptionKind each) { return option == ValueOptionId(each); }))
      return group;
  }
  return OptionGroups().back();
}

std::vector<AnyId> OptionsIn(const Main& main, const OptionGroup& group) {
  std::vector<AnyId> options;
  for (int column = 1; column <= 3; ++column) {
    for (const AnyId& option : OptionsOn(main, ElementKind::option, column)) {
      if (&GroupOf(option) == &group) options.push_back(option);
    }
  }
  return options;
}

}  // namespace

OptionsScreen::OptionsScreen(Main& shown) : Screen(shown) {
  for (const OptionGroup& group : OptionGroups()) {
    const auto options = [&shown, &group] { return OptionsIn(shown, group); };
    _groups[group.key] = QVariant::fromValue(MakePart<OptionList>(options));
  }
}

void OptionsScreen::Refresh() {
  for (const QVariant& group : std::as_const(_groups)) group.value<OptionList*>()->Refresh();
}

void OptionsScreen::chooseLanguage(int language) {
  emit changed();  // the list shows the old one until the player agrees
  if (language != Language()) AskToChangeLanguage(main.process, main.windows, &main, LanguageAt(language));
}

void OptionsScreen::switchLayout() { SwitchMode(main.process, main.windows, &main); }
void OptionsScreen::Click(Spot) { main.lowCpuMode->StartMode(); }

std::shared_ptr<const IPopUpInfo> OptionsScreen::Info(Spot) {
  return MakePopUpInfo(
      [](PopUp& popUp) { popUp.textPros[0] = Description(PopupKindId(PopupKind::lowCpuMode)); });
}
