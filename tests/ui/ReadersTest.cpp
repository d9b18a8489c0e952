/*
 * Opens the main pages in Japanese and in Chinese and fails when a visible text still holds words
 * in Latin letters. A collector walks the item tree, strips what is allowed and gathers the rest.
 * The test first releases many parts of the game, so that there are pages to open, and then
 * reports the leftovers with language and page number.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QRegularExpression>

#include "engine/StoredSettings.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "kinds/ElementKind.h"
#include "kinds/LanguageKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/UpgradeKind.h"
#include "Player.h"

namespace {

// Words of Latin letters among what is shown. Keys, "HP", the mark of a version and the languages' own names
// are no English.
void CollectEnglish(const QQuickItem* item, QStringList& found) {
  if (!item->isVisible()) return;
  // Two letters make a word, so a lone "K" passes. "ver" is taken out only before a digit, as in
  // "ver2", and \b spares longer words that merely contain one of the known ones.
  static const QRegularExpression tag("<[^>]*>"), word("[A-Za-z]{2,}"),
      known("ver(?=[0-9])|\\b(HP|Shift|Esc|Enter|Tab|Ctrl|English|Quellmar|Ouellmar)\\b");
  QString text = item->property("text").toString();
  // Tags go first, or their names would count as words: "<b>HP</b>" becomes "HP", and then nothing
  // is left.
  text.remove(tag).remove(known);
  // A text met several times is listed once, in its stripped form.
  if (text.contains(word) && !found.contains(text)) found += text;
  for (const QQuickItem* child : item->childItems()) CollectEnglish(child, found);
}

}  // namespace

TEST(Readers, MeetNoEnglishInTheirOwnLanguage) {
  using enum ElementKind;
  for (const auto& [language, mark] :
       {std::pair(LanguageKind::japanese, "ja"), std::pair(LanguageKind::s_chinese, "zh")}) {
    Player player;
    player.process->settings->SetInt("language", int(language));
    player.StartLife();
    Main& game = player.game();
    for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle,
                                   UpgradeKind::read_fire_spellbook, UpgradeKind::read_water_spellbook}) {
      // Both documents keep such a count, so both are set alike.
      game.S.clearNum_upgrade[step] = game.SR.clearNum_upgrade[step] = 1;
    }
    game.S.current_resource[ResourceKind::exp] = 110'000;
    for (const ElementKind part :
         {routine, party, main_party, levelUp_party, title_party, story_parent, shop_parent, ruby_shop,
          consumeItem_shop, ritual, sacredRitual, darkRitual, achievement})
      game.SR.released_element[part] = true;
    player.Wait(1.5);
    for (const ElementKind part :
         {main, routine, party, story_parent, shop_parent, ritual, achievement, option, other}) {
      const QString ribbon = "ribbon" + QString::number(int(part));
      // A ribbon that isn't shown is passed over without a failure.
      if (!player.Sees(ribbon)) continue;
      player.Click(ribbon);
      player.Wait(0.3);
      player.Picture(QString("readers-%1-%2").arg(mark).arg(int(part)));
      QStringList english;
      // Begins at the root, so what surrounds the page is read as well.
      CollectEnglish(player.view.contentItem(), english);
      EXPECT_TRUE(english.isEmpty()) << mark << ", page " << int(part) << ": "
                                     << english.join(" | ").toStdString();
    }
  }
}
