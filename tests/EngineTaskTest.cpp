/*
 * Drives coroutine tasks by hand, one Scheduler frame at a time. Journey leaves a trace in a
 * string as it passes a timed wait, a nested task and a condition, while Guest counts the objects
 * still held in coroutine frames. Whether the task finishes or is cancelled midway, that count has
 * to return to zero.
 */
#include "engine/Task.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "engine/Log.h"

namespace {

// Tells when a task's frame, with all that it holds, is gone.
struct Guest {
  explicit Guest(int& present) : count(&present) { ++*count; }
  // Copies count too, as a Guest passed by value lives on in the coroutine's frame.
  Guest(const Guest& other) : count(other.count) { ++*count; }
  ~Guest() { --*count; }
  int* count;
};

struct TaskTest : testing::Test {
  Scheduler scheduler;
  std::string story;
  int guests = 0;

  // Two default frames make up the half second of Journey's timed wait.
  void PlayFrames(int count, double scaledSeconds = 0.25, double realSeconds = 0.25) {
    for (int i = 0; i < count; i++) scheduler.Frame(scaledSeconds, realSeconds);
  }
  Task<int> Double(int value) {
    const Guest guest(guests);
    co_await Scheduler::NextFrame();
    co_return value * 2;
  }
  Task<> Fail() {
    const Guest guest(guests);
    co_await Scheduler::NextFrame();
    throw std::runtime_error("lost the way");
  }
  // Every kind of wait, alone and within an awaited task.
  Task<> Journey(Guest /*companion*/) {
    const Guest guest(guests);
    story += "a";
    co_await Scheduler::Wait(0.5);
    story += "b";
    story += std::to_string(co_await Double(21));
    // The task never writes this mark itself, so it stays here until a test appends it.
    co_await Scheduler::WaitUntil([this] { return story.ends_with("!"); });
    story += "c";
  }
};

}  // namespace

TEST_F(TaskTest, GoesOnWhenItsWaitIsOver) {
  scheduler.Start(Journey(Guest(guests)));
  EXPECT_EQ(story, "a");
  PlayFrames(1);
  EXPECT_EQ(story, "a");
  PlayFrames(1);
  EXPECT_EQ(story, "ab");
  PlayFrames(3);
  EXPECT_EQ(story, "ab42");
  story += "!";
  PlayFrames(1);
  EXPECT_EQ(story, "ab42!c");
  EXPECT_EQ(guests, 0);
}

TEST_F(TaskTest, CancellingItAnywhereLeavesNothingBehind) {
  // Stops the task in the timed wait (0 or 1 frames), inside Double (2) and at the condition (5).
  for (int frames = 0; frames < 6; frames++) {
    auto running = scheduler.StartOwned(Journey(Guest(guests)));
    PlayFrames(frames);
    EXPECT_TRUE(running.IsRunning());
    running.Cancel();
    EXPECT_FALSE(running.IsRunning());
    EXPECT_EQ(guests, 0) << frames;
    const std::string before = story;
    // Would satisfy the condition of a surviving task, which would then add its "c".
    story += "!";
    PlayFrames(6);
    EXPECT_EQ(story, before + "!");
  }
  { const Task<> neverStarted = Journey(Guest(guests)); }
  EXPECT_EQ(guests, 0);
}
