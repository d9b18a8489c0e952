/*
 * Pins the physics step at 0.02 s: 50 * 0.02 = 1.
 */
#include <gtest/gtest.h>

#include "engine/Frame.h"

TEST(Frame, FiftyPhysicsStepsMakeASecond) { EXPECT_FLOAT_EQ(50 * PhysicsStep, 1); }
