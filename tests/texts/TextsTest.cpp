/*
 * Checks how texts are looked up by identifier, row and language, what stands in for a missing
 * one, how sentences are filled in and how a language is chosen. The tests write to a fresh set of
 * tables that the fixture has installed, then read through free functions, which depend on the
 * installed tables, the current language and the phone flag. That state is global, so the fixture
 * puts it back after each test.
 */
#include "game/texts/Texts.h"

#include <gtest/gtest.h>

#include "game/texts/TextTables.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

constexpr ResourceId gold = ResourceKind::gold;
constexpr UpgradeId wallet = UpgradeKind::buy_wallet;
constexpr SentenceId unlocked = SentenceKind::UnlockAnnounce;

class TextsTest : public testing::Test {
 protected:
  std::shared_ptr<TextTables> tables = std::make_shared<TextTables>();
  // Read during construction, thus before SetUp installs the tables of the test; TearDown needs it
  // to put the former ones back.
  std::shared_ptr<const TextTables> before = TextTables::Installed();

  void SetUp() override {
    tables->Add(ResourceId::Type(), TextTables::Form::One);
    tables->Add(UpgradeId::Type(), TextTables::Form::Many);
    tables->Add(SentenceId::Type(), TextTables::Form::One);
    // The tables stay shared after this: what a test sets later through the member is seen by the
    // lookups.
    TextTables::Install(tables);
  }
  void TearDown() override {
    TextTables::Install(before);
    SetLanguage(LanguageKind::english);
    SetMobileTexts(false);
  }
};

TEST_F(TextsTest, ReturnsTextsInTheCurrentLanguage) {
  tables->Set(gold, 0, 0, TextTables::Name, "Gold");
  // The first number is the row, the second the language: 0 is English, 1 Japanese, and 2, left
  // unset here, Chinese.
  tables->Set(gold, 0, 1, TextTables::Name, "金貨");
  const std::string& english = Name(gold);
  SetLanguage(LanguageKind::japanese);
  EXPECT_EQ(Name(gold), "金貨");
  SetLanguage(LanguageKind::s_chinese);
  EXPECT_EQ(Name(gold), "gold") << "no Chinese name: the identifier";
  SetLanguage(LanguageId(77));
  EXPECT_EQ(Name(gold), "Gold") << "what is no language reads as English";
  EXPECT_EQ(english, "Gold") << "a reference once taken stays good";
}

TEST_F(TextsTest, AMissingTextIsReplacedByTheIdentifier) {
  EXPECT_EQ(Name(gold), "gold");
  EXPECT_EQ(Description(gold), "gold's Description");
  // A number that belongs to no resource has no identifier either, so its digits are shown.
  EXPECT_EQ(Name(ResourceId(100000)), "100000");
  EXPECT_FALSE(ContainsName(gold));
  tables->Set(gold, 0, 0, TextTables::Name, "");
  EXPECT_EQ(Name(gold), "") << "an empty text is a text";
  EXPECT_TRUE(ContainsName(gold));
  // Lookups must also work with no tables at all.
  TextTables::Install(nullptr);
  EXPECT_EQ(Name(gold), "gold");
}

TEST_F(TextsTest, AnUpgradeHasATextForEachClear) {
  tables->Set(wallet, 0, 0, TextTables::Name, "Wallet");
  tables->Set(wallet, 1, 0, TextTables::Name, "Bigger wallet");
  EXPECT_EQ(Name(wallet), "Wallet");
  EXPECT_EQ(Name(wallet, 1), "Bigger wallet");
  // Rows 0 and 1 are set, so row 2 falls back to the identifier with the row in brackets.
  EXPECT_EQ(Name(wallet, 2), "buy_wallet (2)");
  EXPECT_EQ(Description(wallet, 2), "buy_wallet's Description (2)");
  EXPECT_EQ(GetRowCount(wallet), 2);
  EXPECT_EQ(GetRowCount(gold), 1);
  EXPECT_EQ(Name(gold, 5), "gold") << "others have one text for all";
}

TEST_F(TextsTest, ThePhoneLayoutHasItsOwnNames) {
  const ElementId element(3);
  tables->Add(ElementId::Type(), TextTables::Form::Mobile);
  tables->Set(element, 0, 0, TextTables::Name, "Dungeons");
  EXPECT_EQ(Name(element), "Dungeons");
  SetMobileTexts(true);
  EXPECT_EQ(Name(element), "") << "a missing one stays empty here";
  tables->Set(element, 0, 0, TextTables::MobileName, "Dgn");
  EXPECT_EQ(Name(element), "Dgn");
}

TEST_F(TextsTest, SetMissingKeepsExistingTexts) {
  tables->Set(gold, 0, 1, TextTables::Name, "金貨");
  // Fills only the languages without a text: English has none and gets "Coins", Japanese keeps its
  // own.
  tables->SetMissing(gold, 0, TextTables::Name, "Coins");
  EXPECT_EQ(Name(gold), "Coins");
  SetLanguage(LanguageKind::japanese);
  EXPECT_EQ(Name(gold), "金貨");
}

TEST_F(TextsTest, ASentenceWithInvalidPlaceholdersIsShownUnchanged) {
  tables->Set(unlocked, 0, 0, TextTables::Name, "{0} is now available in {1}.");
  const std::string farm = "Farm";
  EXPECT_EQ(Sentence(unlocked, farm, "Town"), "Farm is now available in Town.");
  EXPECT_EQ(Sentence(unlocked, farm, 3), "Farm is now available in 3.");
  // {1} has no argument here, so the whole pattern is shown, not a half-filled one.
  EXPECT_EQ(Sentence(unlocked, farm), "{0} is now available in {1}.");
  // The number behind the comma is a width in this notation; one of two billion isn't carried out,
  // and the pattern comes back as it is.
  tables->Set(unlocked, 0, 0, TextTables::Name, "{0,2000000000}");
  EXPECT_EQ(Sentence(unlocked, farm), "{0,2000000000}");
  // Doubled braces stand for single ones, even when there are no arguments.
  tables->Set(unlocked, 0, 0, TextTables::Name, "{{}}");
  EXPECT_EQ(Sentence(unlocked), "{}");
}

TEST_F(TextsTest, AForeignWordHasATextForEachLanguage) {
  tables->Set(unlocked, 0, 0, TextTables::Name, "{0}!");
  tables->Set(unlocked, 0, 1, TextTables::Name, "「{0}」");
  const ForeignWord argument{{"a", "b", "c"}};
  const ForeignWord word = CreateForeignSentence(unlocked, std::span(&argument, 1));
  // Each language fills its own pattern with the argument's text in that language: "a" goes into
  // "{0}!" and "b" into the Japanese one. Chinese has no pattern, so the identifier stands there
  // and "c" is dropped.
  EXPECT_EQ(word.texts, (std::array<std::string, 3>{"a!", "「b」", "UnlockAnnounce"}));
  SetLanguage(LanguageKind::japanese);
  EXPECT_EQ(word.Get(), "「b」");
}

TEST_F(TextsTest, ChoosesTheStoredLanguageOrThatOfTheSystem) {
  // A valid stored number wins over the locale: 3 gives Chinese although the locale is Japanese.
  // With -1 or 99 the locale decides, by its whole language part, so "jav" isn't Japanese. Chinese
  // needs CN or Hans as well; the other cases end in English.
  const struct {
    int stored;
    const char* locale;
    LanguageKind expected;
  } cases[] = {
      {-1, "ja_JP.UTF-8", LanguageKind::japanese},
      {-1, "ja", LanguageKind::japanese},
      {-1, "zh_CN.UTF-8", LanguageKind::s_chinese},
      {-1, "zh-Hans-SG", LanguageKind::s_chinese},
      {-1, "zh_TW", LanguageKind::english},
      {-1, "zh", LanguageKind::english},
      {-1, "", LanguageKind::english},
      {-1, "jav", LanguageKind::english},
      {1, "ja_JP", LanguageKind::english},
      {3, "ja_JP", LanguageKind::s_chinese},
      {99, "ja_JP", LanguageKind::japanese},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(ChooseLanguage(c.stored, c.locale), c.expected) << c.stored << " " << c.locale;
  }
}

}  // namespace
