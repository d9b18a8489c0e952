/*
 * Checks how switches and typed numbers are kept in the save, shown on the option page and acted
 * upon, by driving a simulated game and reading its state afterwards. The values live in two lists
 * of the save, one for switches and one for numbers, which AddNewOptions fills up. Changes to a
 * running game go through SwitchOption and TypeOption, since these also bring the side effects,
 * such as the colour mode or the question about a restart. Some effects appear once game.Play has
 * let time pass, so the order of changes and waits matters.
 */
#include "game/settings/Options.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/save/ExceptionalSave.h"
#include "game/save/Option.h"
#include "game/settings/LowCpuMode.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/Game.h"

namespace {

bool Shows(Game& game, AnyId option, OptionGroup group) {
  const std::vector<AnyId> shown = OptionsOn(*game, ElementKind::option, group);
  return std::ranges::find(shown, option) != shown.end();
}

// More may be appended.
std::vector<double> FirstNumbers(const Save& S) {
  // Needs at least five stored numbers, since the end iterator is set without looking at the size.
  return {S.valueOptions_value.begin(), S.valueOptions_value.begin() + 5};
}

}  // namespace

TEST(Options, HaveTheirDefaultValuesInANewSave) {
  Game game;
  for (OptionKind on : {OptionKind::resource_highlight, OptionKind::animation, OptionKind::vsync,
                        OptionKind::enable_pin, OptionKind::enableFateConversion})
    EXPECT_TRUE(IsOn(*game, on)) << int(on);
  for (OptionKind off : {OptionKind::nothing, OptionKind::darkmode, OptionKind::scientificNotation,
                         OptionKind::enableUIForSmallScreen, OptionKind::hidePurchasedItem})
    EXPECT_FALSE(IsOn(*game, off)) << int(off);
  EXPECT_EQ(FirstNumbers(game->S), (std::vector<double>{0, 3, 4000, 60, 100}));
}

TEST(Options, StoredValuesStayWhenOptionsAreAdded) {
  Save S;
  // All thirty are off, also those that are on in a new save. A switch that is on afterwards was
  // therefore added with its default, and one that is still off shows that the stored value won.
  S.options_isOn.assign(30, false);  // from a version with thirty options
  // The -1 stands where a new save has 3, so a stored number is kept even when it is negative.
  S.valueOptions_value = {0, -1, 7, 8, 9, 10, 11};
  AddNewOptions(S, true);
  ASSERT_EQ(std::ssize(S.options_isOn), OptionId::Length);
  EXPECT_FALSE(S.options_isOn[int(OptionKind::resource_highlight)]);
  EXPECT_FALSE(S.options_isOn[int(OptionKind::darkmode)]);
  EXPECT_FALSE(S.options_isOn[int(OptionKind::enableUIForSmallScreen)]);
  EXPECT_TRUE(S.options_isOn[int(OptionKind::useAllUsesEverything)]);
  EXPECT_EQ(std::ssize(S.valueOptions_value), ValueOptionId::Length);
  EXPECT_EQ(FirstNumbers(S), (std::vector<double>{0, -1, 7, 8, 9}));

  Save older;  // from before there were any
  // With no list to read, the switches must come from these single fields. Both are set against
  // the defaults (animation on, scientific notation off), so defaults alone would fail the checks.
  older.isOn_Animation = false;
  older.isOn_ScientificNotation = true;
  AddNewOptions(older, false);
  EXPECT_FALSE(older.options_isOn[int(OptionKind::animation)]);
  EXPECT_TRUE(older.options_isOn[int(OptionKind::scientificNotation)]);
}

TEST(Options, ANewGameTakesTheThemeOfTheTitle) {
  Game game;
  // The theme of the title is kept in the settings of the process, not in a Save. It has to be
  // written before the scene loads, since the new game takes it from there.
  ExceptionalSave{.darkMode = true}.Save(*game.process->settings);
  game.process->LoadScene(SceneKind::Generated, {});
  game.Play(0.1);
  EXPECT_TRUE(IsOn(*game, OptionKind::darkmode));
  EXPECT_EQ(game->S.colorMode, 1);
}

TEST(Options, TypedNumbersMustBeNumbers) {
  Game game;
  const ValueOptionId most = ValueOptionKind::useAllInstantAction;
  // The cases share one game and build on each other: "1,000" sets 1000, the next four are refused
  // and must leave that 1000 alone, and " 2.5 " is accepted despite its spaces.
  const std::pair<const char*, double> cases[] = {{"1,000", 1000}, {"12abc", 1000}, {"", 1000},
                                                  {"inf", 1000},   {"nan", 1000},   {" 2.5 ", 2.5}};
  for (const auto& [typed, value] : cases) {
    TypeOption(*game, most, typed);
    EXPECT_EQ(ValueOf(*game, most), value) << typed;
  }
  // The text is rounded while the stored value stays 2.5.
  EXPECT_EQ(OptionText(*game, most), "3");
}

TEST(Options, ANewThemeAsksForARestart) {
  Game game;
  SwitchOption(*game, OptionKind::darkmode, true);
  EXPECT_EQ(game->S.colorMode, 1);
  EXPECT_TRUE(game->windows.Open().empty()) << "the game has just begun";
  // A switch of theme right after the start opens no window, but after these 3.1 seconds it does.
  game.Play(3.1);
  SwitchOption(*game, OptionKind::darkmode, false);
  EXPECT_EQ(game->S.colorMode, 0);
  ASSERT_EQ(game->windows.Open().size(), 1u);
  // Confirming stores the new theme for the title and leaves the game on the next frame. From then
  // on game.main is empty, so the game itself can't be read any more.
  game->windows.Confirm(game->windows.Open().back().id);
  EXPECT_FALSE(ExceptionalSave::Load(*game.process->settings).darkMode);
  game.Play(0.1);
  EXPECT_FALSE(game.main) << "back at the title";
}

TEST(Options, AppearWhenTheirFeatureIsReleased) {
  Game game;
  const OptionId fate = OptionKind::enableFateConversion;
  EXPECT_FALSE(Shows(game, fate, OptionGroup::gameplay));
  game->S.clearNum_upgrade[*game.process->masterData->ids.Find<UpgradeKind>("fateConversion")] = 1;
  EXPECT_TRUE(Shows(game, fate, OptionGroup::gameplay));
  // A number stands beneath its switch.
  const std::vector<AnyId> shown = OptionsOn(*game, ElementKind::option, OptionGroup::display);
  const auto place = std::ranges::find(shown, AnyId(OptionId(OptionKind::scientificNotation)));
  // Guards place[1] below: it fails both when the switch wasn't found and when it is the last
  // entry.
  ASSERT_LT(place + 1, shown.end());
  EXPECT_EQ(place[1], ValueOptionId(ValueOptionKind::sentificNotationDigit));
}

TEST(LowCpuMode, StartsAfterTheSetTimeInTheBackground) {
  Game game;
  LowCpuMode& mode = *game->lowCpuMode;
  EXPECT_EQ(mode.FrameRate(), 30);
  mode.SetIsInBackground(true);
  // The absences last 59 and 30 seconds. Added up they would be 89 and start the mode, but the
  // return between them sets the count back. The second one then grows to 30 + 31 = 61 seconds,
  // which is enough.
  game.Play(59);
  mode.SetIsInBackground(false);
  game.Play(2);
  mode.SetIsInBackground(true);
  game.Play(30);
  EXPECT_FALSE(mode.IsOn()) << "each absence counts for itself";
  game.Play(31);
  EXPECT_TRUE(mode.IsOn());
  EXPECT_EQ(mode.FrameRate(), 10);
  // Without vsync the rate is 0 even while the mode is on, so this switch goes before the mode's
  // own 10.
  SwitchOption(*game, OptionKind::vsync, false);
  EXPECT_EQ(mode.FrameRate(), 0);

  mode.ExitMode();
  // A threshold of 0 turns the automatic start off instead of starting the mode at once, hence the
  // long wait without effect.
  TypeOption(*game, ValueOptionKind::thresholdAutoLowCpuMode, "0");
  mode.SetIsInBackground(true);
  game.Play(100);
  EXPECT_FALSE(mode.IsOn());
}
