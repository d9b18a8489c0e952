/*
 * Checks how ids are read from text and turned back into names, including numbers without a name,
 * and how ids of related enums compare.
 */
#include <gtest/gtest.h>

#include "kinds/AHA_Slot_Kind.h"
#include "kinds/OtherKind.h"
#include "kinds/ResourceKind.h"

TEST(Kinds, NamesAreReadAsTablesWriteThem) {
  struct Case {
    const char* text;
    bool ok;
    int order;
  };
  // Space around the text is ignored, but case matters. Numbers pass even outside the list, such
  // as 500 or -1, while two signs, a lone sign, trailing letters or a value too large for an int
  // fail.
  for (const auto& [text, ok, order] : {Case{"gold", true, 17},
                                        {" gold\t", true, 17},
                                        {"Gold", false, 0},
                                        {"", false, 0},
                                        {"   ", false, 0},
                                        {"17", true, 17},
                                        {"+17", true, 17},
                                        {"500", true, 500},
                                        {"-1", true, -1},
                                        {"+-1", false, 0},
                                        {"-", false, 0},
                                        {"+", false, 0},
                                        {"1gold", false, 0},
                                        {"99999999999", false, 0},
                                        {"zzz", false, 0}}) {
    ResourceId id = ResourceKind::fire;
    EXPECT_EQ(ResourceId::TryParse(text, id), ok) << text;
    // Failure has a defined result as well: the id is set to order 0.
    EXPECT_EQ(id.ToInt(), order) << text;
  }
}

TEST(Kinds, EveryValueIsFoundByItsName) {
  static_assert(ResourceId::Length == 197 && AHA_Slot_Id::Length == 7);
  for (const OtherId id : OtherId::All()) {
    OtherId parsed;
    ASSERT_TRUE(OtherId::TryParse(id.Name(), parsed)) << id.Name();
    EXPECT_EQ(parsed, id) << id.Name();
  }
  // These two names differ in case alone, so a parser that ignored case would break the round trip
  // above.
  EXPECT_EQ(OtherId(OtherKind::effect).ToInt(), 2);
  EXPECT_EQ(OtherId(OtherKind::Effect).ToInt(), 314);
  EXPECT_EQ(AHA_Slot_Id(-1).Name(), "nothing");
  // A default id is slot1 and not the empty one, which is -1.
  EXPECT_EQ(AHA_Slot_Id().Name(), "slot1");
  EXPECT_EQ(ResourceId(500).Name(), "500");
  EXPECT_TRUE(DomainResource::gold == ResourceKind::gold && ResourceKind::gold == DomainResource::gold);
  EXPECT_LT(DomainResource::exp, ResourceKind::gold);
}
