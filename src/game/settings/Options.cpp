/*
 * Describes the player's options in two tables, Switches for on and off and Numbers for typed
 * values, with their starting values and their places on the pages. AddNewOptions fills a save's
 * lists from them, OptionsOn gathers what a page displays, and SwitchOption and TypeOption write
 * the player's changes. The lists are indexed by an id's Order and written with at(), so
 * AddNewOptions must have sized them before an option is switched or typed.
 */
#include "game/settings/Options.h"

#include <algorithm>

#include "engine/Cast.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/start/SaveManager.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/ValueOptionKind.h"

namespace {

using enum ElementKind;
using enum OptionGroup;

// The default for Switch::isShown. It and the tests below share one signature, so that the table
// can hold them as plain function pointers.
bool Always(const Main&) { return true; }
// Released<greed_routine> is a plain function with the part built in; a lambda that captured the
// part could not become such a pointer.
template <ElementKind part>
bool Released(const Main& main) {
  return main.SR.released_element[part];
}
template <RubyItemKind item>
bool Bought(const Main& main) {
  return main.S.purchasedNum_RubyItem[item] > 0;
}
bool HasAutoEatSlot(const Main& main) { return main.stats->Slots(SlotKind::autoEatSlot) >= 1; }
// The upgrade is looked up by its name in the loaded content; without content, or without that
// name in it, the answer is no.
bool KnowsFate(const Main& main) {
  const auto& content = main.process.masterData;
  const auto step = content ? content->ids.Find<UpgradeKind>("fateConversion") : std::nullopt;
  return step && main.S.clearNum_upgrade[*step] > 0;
}

struct Switch {
  OptionKind kind;
  ElementKind page;
  OptionGroup group;
  bool first;                             // its value in a new game
  bool (*isShown)(const Main&) = Always;  // its feature is released
  bool Save::*older = nullptr;            // its former member of the save, which replaces `first`
};

struct Number {
  ValueOptionKind kind;
  OptionKind after;  // the switch that it stands beneath
  double first;
};

// Each group from the top down.
constexpr Switch Switches[] = {
    {OptionKind::resource_highlight, option, display, true, Always, &Save::isOn_ResourceHighLight},
    {OptionKind::animation, option, display, true, Always, &Save::isOn_Animation},
    {OptionKind::darkmode, option, display, false},
    {OptionKind::scientificNotation, option, display, false, Always, &Save::isOn_ScientificNotation},

    {OptionKind::announce_resourceMaxLack, option, messages, true, Always,
     &Save::doAnnounce_resourceMaxOrLack},
    {OptionKind::enableDisablingTooltip, option, messages, false, Always, &Save::isOn_EnableDisablingTooltip},
    {OptionKind::disable_color_popup, option, messages, false},
    {OptionKind::announce_dungeon, option, messages, true},
    {OptionKind::showAdditionalEffectNameOnTooltip, option, messages, false},

    {OptionKind::vsync, option, power, true},

    {OptionKind::enableDarkritualConfirmWindow, option, confirmations, false, Always,
     &Save::isOn_EnableDarkRitualConfirmWindow},
    {OptionKind::enableEatAllConfirmationWindow, option, confirmations, true, Released<gluttony_routine>},
    {OptionKind::enableExamineAllConfirmationWindow, option, confirmations, true, Released<greed_routine>},
    {OptionKind::enableNextActionConfirmationWindow, option, confirmations, true},

    {OptionKind::allylevelUp_maxed_filter, option, lists, false, Always, &Save::isOn_AllyLevelUpMaxedFilter},
    {OptionKind::enableShortcutToAutoPutIn, option, lists, false, Released<party_equipment>},
    {OptionKind::hidePurchasedItem, option, lists, false},
    {OptionKind::enable_pin, option, lists, true},
    {OptionKind::reverseDungeonHotkey, option, lists, false},

    {OptionKind::disablePreferredSkill, option, gameplay, false, Always, &Save::isOn_DisablePreferredSkill},
    {OptionKind::killGuardianBeforeRitual, option, gameplay, true,
     Bought<RubyItemKind::killAllGuariansBeforeRitual>},
    {OptionKind::useAllUsesEverything, option, gameplay, true},
    {OptionKind::forceGuideToPride, option, gameplay, true, Released<hardmode>},
    {OptionKind::enableFateConversion, option, gameplay, true, KnowsFate},

    {OptionKind::autoSacredRitual, sacredRitual, whole, false, Bought<RubyItemKind::autoSacredRitual>,
     &Save::isOn_AutoSacredRitual},
    {OptionKind::willNotification, will_routine, whole, false, Always, &Save::isOn_will_notification},
    {OptionKind::equipmentAutoConvert, first_equipment, whole, false, Always,
     &Save::isOn_autoConvert_equipment},
    {OptionKind::resetAutoDevote, will_routine, whole, false, Always, &Save::isOn_ResetAutoDevote},
    {OptionKind::enableAutoEatGluttony, gluttony_routine, whole, true, HasAutoEatSlot},
    {OptionKind::disableEnableAutoEatGluttonyWhenReset, gluttony_routine, whole, false, HasAutoEatSlot},
    {OptionKind::includeAlliesInPartyTemplateAtAddAll, quest_party, members, true},
    {OptionKind::fix_equipment_order, main_party, whole, false, Released<party_equipment>},
    {OptionKind::show_bestiary_art_function, bestiary_party, whole, true},
    {OptionKind::usePowerPlus, uniqueEquipment, whole, false},
    {OptionKind::showCompleteEffectOnQuest, quest_party, whole, false},
    {OptionKind::addAllIngredientsWhenReincarnate, alchemy, whole, false},
};

// Here 60 is in seconds, as LowCpuMode counts them.
constexpr Number Numbers[] = {
    {ValueOptionKind::sentificNotationDigit, OptionKind::scientificNotation, 3},
    {ValueOptionKind::useAllInstantAction, OptionKind::killGuardianBeforeRitual, 4000},
    {ValueOptionKind::thresholdAutoLowCpuMode, OptionKind::vsync, 60},
    {ValueOptionKind::rareEnemyLimit, OptionKind::forceGuideToPride, 100},
};

// A change in the first seconds of a running game is neither logged nor asked about.
constexpr double SecondsToSettle = 3;

// In the settling time only colorMode follows. Later the player is asked too; the option is stored
// by then, so putting the restart off does not undo it.
void ChangeColors(Main& main, bool isDark) {
  main.S.colorMode = isDark;
  if (main.secondsSinceStart <= SecondsToSettle) return;
  main.windows.CreateYesNo(
      [&main] { SaveAndLeave(&main, [&main] { main.process.LoadScene(SceneKind::Start, {}); }); },
      Sentence(DomainSentence::Darkmode_Setting), Name(Word("restart")), Name(Word("later")));
}

}  // namespace

void AddNewOptions(Save& S, bool titleIsDark) {
  // Read before resize, which would hide where the save's own values end. With 30 stored switches,
  // places 0 to 29 keep their values and those from 30 on are filled; a save with none gets all of
  // them filled.
  const auto knownSwitches = static_cast<int>(S.options_isOn.size());
  S.options_isOn.resize(OptionId::Length);
  // A row with `older` takes the value of that member and never reads `first`. New kinds without a
  // row keep the false that resize gave them.
  for (const Switch& each : Switches) {
    if (const int place = OptionId(each.kind).Order; place >= knownSwitches)
      S.options_isOn[place] = each.older ? S.*each.older : each.first;
  }
  // Comes after the loop, whose table says false: a save that never had this option takes the
  // title's colors, in colorMode as well.
  if (const int place = OptionId(OptionKind::darkmode).Order; place >= knownSwitches)
    S.colorMode = S.options_isOn[place] = titleIsDark;
  // The same for the numbers; a new kind without a row starts at 0.
  const auto knownNumbers = static_cast<int>(S.valueOptions_value.size());
  S.valueOptions_value.resize(ValueOptionId::Length);
  for (const Number& each : Numbers) {
    if (const int place = ValueOptionId(each.kind).Order; place >= knownNumbers)
      S.valueOptions_value[place] = each.first;
  }
}

// Goes through the table from the top, so the order of the rows is the order on the page.
std::vector<AnyId> OptionsOn(const Main& main, ElementId page, OptionGroup group) {
  std::vector<AnyId> now;
  for (const Switch& each : Switches) {
    if (page != each.page || each.group != group) continue;
    if (each.isShown(main)) now.push_back(OptionId(each.kind));
    // Numbers follow their switch whether or not it is shown: rareEnemyLimit is listed even before
    // hardmode is released.
    for (const Number& number : Numbers)
      if (number.after == each.kind) now.push_back(ValueOptionId(number.kind));
  }
  return now;
}

void SwitchOption(Main& main, OptionId option, bool isOn) {
  // Without a change there must be no message and no question.
  if (isOn == IsOn(main, option)) return;
  main.S.options_isOn.at(option.Order) = isOn;
  // After 2 seconds messages are still held back, after 4 they appear; turning the tooltips on
  // again below does not wait.
  const bool isSettled = main.secondsSinceStart > SecondsToSettle;
  if (option == OptionKind::darkmode) ChangeColors(main, isOn);
  if (option == OptionKind::enableDisablingTooltip) {
    if (isOn && isSettled) main.log->Add(Sentence(DomainSentence::Tooltip_Setting));
    if (!isOn) main.popUp.SetIsOn(true);  // the key to show tooltips no longer works
  }
  if (option == OptionKind::usePowerPlus && isSettled)
    main.log->Add(Sentence(DomainSentence::PowderPlus_Setting));
}

void SwitchAutoPutIn(Main& main) {
  // Kept for the message, since IsOn answers differently after the switch.
  const bool isOn = !IsOn(main, OptionKind::equipmentAutoConvert);
  SwitchOption(main, OptionKind::equipmentAutoConvert, isOn);
  main.log->Add(Sentence(isOn ? DomainSentence::Youve_turned_A_on : DomainSentence::Youve_turned_A_off,
                         Name(DomainOther::AutoPutInIntoCrystalConvetor)));
}

std::string OptionText(const Main& main, ValueOptionId option) {
  return main.numbers.InField(ValueOf(main, option));
}

void TypeOption(Main& main, ValueOptionId option, std::string_view typed) {
  // Text that is no number leaves the old value; -5 becomes 0, which for thresholdAutoLowCpuMode
  // turns the automatic start off.
  if (const auto value = ReadNumber(typed))
    main.S.valueOptions_value.at(option.Order) = std::max(*value, 0.0);
}
