/*
 * Checks the three filters of lists: by tags, by a keyword and by typed text. Each is filled or
 * set by hand and then asked whether it lets an entry's tags or words through.
 */
#include "game/pages/Filters.h"

#include <gtest/gtest.h>

#include "kinds/generated/AttributeKind.h"

TEST(Filters, ATagFilterAcceptsAnySelectedTag) {
  using enum AttributeKind;
  using Tags = TagFilter<AttributeKind>::Tags;
  const Tags both{fire, water}, onlyWind{wind}, none;
  TagFilter<AttributeKind> filter(false);
  filter.Offer({both, none});
  filter.Switch(water, true);
  filter.Switch(wind, true);  // on, but nothing listed carries it
  EXPECT_EQ(filter.Offered(), both);
  EXPECT_TRUE(filter.ToFilter(both));
  // Of the offered tags only water is on, so fire alone fails.
  EXPECT_FALSE(filter.ToFilter({fire}));
  EXPECT_FALSE(filter.ToFilter(onlyWind));
  EXPECT_FALSE(filter.ToFilter(none));
  // Wind was switched on before it was offered, and that choice counts from now on.
  filter.Offer({both, onlyWind});
  EXPECT_TRUE(filter.ToFilter(onlyWind));
  filter.SwitchAll(false);
  EXPECT_FALSE(filter.ToFilter(both));
  filter.Enabled = false;
  EXPECT_TRUE(filter.ToFilter(both) && filter.ToFilter(none));
}

TEST(Filters, KeywordAndTextFilters) {
  const std::vector<std::string> norn{"Regeneration", "First strike"}, iari{"Armour"}, nobody;
  WordFilter word;
  word.Initialize({norn, iari, norn, nobody});
  EXPECT_EQ(word.Words, (std::vector<std::string>{"---", "Armour", "First strike", "Regeneration"}));
  EXPECT_TRUE(word.ToFilter(iari));
  word.selected_word = "Regeneration";
  // An entry without words passes a chosen keyword, but not a typed text.
  EXPECT_TRUE(word.ToFilter(norn) && word.ToFilter(nobody));
  EXPECT_FALSE(word.ToFilter(iari));

  TextFilter text;
  EXPECT_TRUE(text.ToFilter(nobody));
  // Case is ignored: "STR" is found in "First strike".
  text.currentText = "STR";
  EXPECT_TRUE(text.ToFilter(norn));
  EXPECT_FALSE(text.ToFilter(iari) || text.ToFilter(nobody));
}
