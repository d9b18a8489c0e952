// The shipped content, and what becomes of wrong one.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/GameWords.h"

using testing::IsEmpty;

namespace {

TEST(Content, IsReadWithoutAComplaint) {
  const LoadedContent content = LoadContent(QUELLMAR_CONTENT, GameWords());
  EXPECT_THAT(content.report.errors, IsEmpty());
  EXPECT_THAT(content.report.remarks, IsEmpty());
}

}  // namespace
