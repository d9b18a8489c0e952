/*
 * Checks how a save is written as one text and read back, and which saves the build accepts. The
 * text has two halves around a #, SaveR before it and Save behind it, and each half can be plain,
 * compressed, enciphered or both. FromSaveString returns an empty text on success and otherwise a
 * reason, in which case it must leave both documents unset. The version tests look at the kind and
 * generation a save was written with, first as Version values and then as fields of a Save.
 */
#include "game/save/SaveString.h"

#include <gtest/gtest.h>

#include <random>

#include "engine/Codec.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveFormat.h"
#include "game/save/SaveR.h"
#include "game/save/Version.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"
#include "support/Folders.h"

namespace {

// A save of rank 5 whose player is called Ada, written by other builds: enciphered only; packed too.
constexpr std::string_view Enciphered =
    "Ke5Xb1GiUQvdiupPJ254Xw==#4NDbf6e9G52mGO8+CkU+5nwvoJUmM0XUOCe54GfWV0w=";
constexpr std::string_view PackedAndEnciphered =
    "1hnGUQA8Qb0ngsBrJQrhqf3+HP47DVnf+R1KZvYQiJk8PrrkCfcMtspfEBYnOyfE#"
    "1hnGUQA8Qb0ngsBrJQrhqQbc35KFnFhB9XJo4e0Y"
    "KIkgPxqd3/sqwotDz4cKChisAQx/eu3GdwbFEcS6Y5USTA==";

TEST(SaveString, ReadsSavesOfOtherBuilds) {
  const std::string packed =
      ToBase64(Gzip(R"({"rank":5})")) + "#" + ToBase64(Gzip(R"({"PlayerName":"Ada"})"));
  // The last text has a plain first half and an enciphered second one, so the form must be
  // recognised for each half separately.
  for (const std::string_view text :
       {std::string_view(R"({"rank":5}#{"PlayerName":"Ada"})"), Enciphered, PackedAndEnciphered,
        std::string_view(packed),
        std::string_view(R"({"rank":5}#4NDbf6e9G52mGO8+CkU+5nwvoJUmM0XUOCe54GfWV0w=)")}) {
    SaveDocuments game;
    ASSERT_EQ(FromSaveString(text, game), "") << text;
    EXPECT_EQ(game.saveR->rank, 5);
    EXPECT_EQ(game.save->PlayerName, "Ada");
  }
}

TEST(SaveString, EveryFormIsReadBack) {
  Save save;
  // The separator and quotes inside a name: in the plain form, this # must not be taken for the
  // one between the halves.
  save.PlayerName = "#1 of \"#\"";
  SaveR saveR;
  saveR.rank = 8;
  for (const SaveStringForm form :
       {SaveStringForm{true, true}, {true, false}, {false, true}, {false, false}}) {
    const std::string text = ToSaveString(saveR, save, form);
    // The same documents give the same text each time, so it can't contain anything random or the
    // time of writing.
    EXPECT_EQ(text, ToSaveString(saveR, save, form));
    SaveDocuments game;
    ASSERT_EQ(FromSaveString(text, game), "");
    // Comparing the JSON covers all fields that are written, not just the two set above.
    EXPECT_EQ(ToJson(*game.saveR), ToJson(saveR));
    EXPECT_EQ(ToJson(*game.save), ToJson(save));
  }
}

// One compressed part in some thousands can also be decrypted without an error, to nonsense.
TEST(SaveString, CompressedPartsAreNotMistakenForEncryptedOnes) {
  // The 32 bytes are used as two parts of 16 in the call of Decipher below.
  const std::string derived = DeriveKey("qorvumb", "plimbowarquedz", 1000, 32);
  for (int name = 0;; name++) {
    // Lets the test fail instead of searching forever if no suitable name turns up.
    ASSERT_LT(name, 200'000);
    // Appends 0 to 11 letters, so the compressed sizes vary: 5 gives "5of th", and 12 stays "12".
    const std::string player =
        std::to_string(name) + std::string("of the woods").substr(0, static_cast<size_t>(name) % 12);
    const std::string json = R"({"PlayerName":")" + player + "\"}";
    const std::string packed = Gzip(json);
    // Goes on until a compressed text could be taken for an enciphered one: its size is a multiple
    // of 16 and deciphering reports no error. Only such a text puts the choice of form to the
    // test.
    if (packed.size() % 16 != 0 || !Decipher(packed, derived.substr(0, 16), derived.substr(16))) continue;
    SaveDocuments game;
    EXPECT_EQ(FromSaveString(R"({"rank":1}#)" + ToBase64(packed), game), "");
    ASSERT_TRUE(game.save);
    EXPECT_EQ(game.save->PlayerName, player);
    break;
  }
}

TEST(SaveString, OneHalfMayBeWithoutKnownFields) {
  // The half without known fields is empty in two texts and has only an unknown field in the
  // third. It still counts as a half.
  for (const std::string_view text :
       {R"({"rank":5}#{})", R"({}#{"allTime":5})", R"({"new":1}#{"allTime":5})"}) {
    SaveDocuments game;
    ASSERT_EQ(FromSaveString(text, game), "") << text;
    // Each text sets one of the two numbers to 5 and the other keeps its default of 0.
    EXPECT_EQ(game.saveR->rank + game.save->allTime, 5) << text;
  }
}

TEST(SaveString, AnIncompleteTextIsRefused) {
  const std::string good = ToSaveString({}, {});
  const size_t middle = good.find('#');
  // Besides cut-off texts, this has one # too many, the halves in the wrong order, two halves
  // without any known field, and second halves that are no JSON object.
  for (const std::string& text :
       {std::string(), std::string("#"), good.substr(0, middle), good.substr(0, middle + 1),
        good.substr(middle), good.substr(0, good.size() - 1), good.substr(0, good.size() / 2), good + "#",
        good + "#{}", good.substr(middle + 1) + "#" + good.substr(0, middle), std::string("{}#{}"),
        std::string(R"({"rank":1}#[])"), std::string(R"({"rank":1}#null)")}) {
    SaveDocuments game;
    EXPECT_NE(FromSaveString(text, game), "") << text.substr(0, 40);
    // A valid first half must not be handed over alone.
    EXPECT_FALSE(game.save || game.saveR);
  }
}

TEST(SaveVersion, DecidesWhichSavesThisBuildCanLoad) {
  using enum VersionKind;
  const auto of = [](VersionKind kind, uint32_t generation) { return Version(2, 0, 0, 0, kind, generation); };
  struct Case {
    Version written, latest;
    bool canLoad;
  };
  // A product save of generation 93 is too new and one of 39 too old for this build, though 39
  // loads in 39. Test saves of 38 don't load in 39, and restricted ones need the same generation.
  // For drossmereBeta even equal versions aren't enough.
  const Case cases[] = {{of(product, 92), CurrentVersion, true},
                        {of(product, 93), CurrentVersion, false},
                        {of(product, 0), CurrentVersion, true},
                        {of(test, 91), CurrentVersion, true},
                        {of(product, 39), CurrentVersion, false},
                        {of(product, 39), of(product, 39), true},
                        {of(test, 38), of(test, 38), true},
                        {of(test, 38), of(test, 39), false},
                        {of(restrictedTest, 92), CurrentVersion, false},
                        {of(restrictedTest, 92), of(restrictedTest, 92), true},
                        {of(restrictedTest, 91), of(restrictedTest, 92), false},
                        {of(drossmereBeta, 92), of(drossmereBeta, 92), false}};
  for (const Case& each : cases)
    EXPECT_EQ(each.written.CanLoadTo(each.latest), each.canLoad)
        << each.written.Kind().Name() << each.written.Generation() << " to " << each.latest.Kind().Name();

  // Without a versionSave, version_int decides, so 93 is refused. Once versionSave is set it takes
  // precedence, and the 93 no longer matters. A generation_version_int of 0 is then refused all
  // the same.
  Save save;
  EXPECT_TRUE(CanLoad(save));
  save.version_int = 93;
  EXPECT_FALSE(CanLoad(save));
  save.versionSave = CurrentVersion.ToSave();
  EXPECT_TRUE(CanLoad(save));
  save.generation_version_int = 0;
  EXPECT_FALSE(CanLoad(save));

  EXPECT_EQ(CurrentVersion.ToString(), "ver2.6.5");
  EXPECT_EQ(Version(2, 6, 5, 1, test, 1).ToString(), "ver2.6.5.1.test");

  const std::string english = VersionDescription(ShippedContent(), LanguageKind::english);
  EXPECT_NE(english, "");
  EXPECT_NE(english, VersionDescription(ShippedContent(), LanguageKind::japanese));
}

}  // namespace
