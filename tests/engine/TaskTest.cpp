/*
 * Drives a Scheduler and a FrameLoop by hand, frame by frame, and compares what their tasks and
 * scenes have recorded. In the first half, coroutines append to a shared story at each stage while
 * Guest objects count the coroutine frames still alive, so a test sees both when a task resumes
 * and whether it was freed. In the second half, a scene writes a bracket when it is made and
 * another when it is destroyed, and counts its steps. Times are passed in as numbers, so no test
 * waits for a real clock.
 */
#include "engine/Task.h"

#include <gmock/gmock.h>

#include <stdexcept>
#include <string>

#include "engine/FrameLoop.h"
#include "engine/Log.h"

namespace {

// Counts its instances, to show whether a task's coroutine frame has been destroyed.
struct Guest {
  explicit Guest(int& present) : count(&present) { ++*count; }
  // Copies count as well, because a Guest passed by value is copied into the coroutine frame.
  // Declaring this constructor also means there is no move constructor, so a move goes through
  // here.
  Guest(const Guest& other) : count(other.count) { ++*count; }
  ~Guest() { --*count; }
  int* count;
};

// The order of the members matters: they are destroyed in reverse, so the scheduler and its tasks
// go before the story and the counter they write to.
struct TaskTest : testing::Test {
  std::string story;
  int guests = 0;
  std::vector<std::string> logged;
  // SetSink returns the sink it replaces. The destructor puts that back, since this one points
  // into the fixture.
  Debug::Sink usualSink = Debug::SetSink([this](std::string_view line) { logged.emplace_back(line); });
  Scheduler scheduler;
  RunningTask running;

  ~TaskTest() override { Debug::SetSink(usualSink); }

  // 0.25 is exact in binary, so two frames add up to precisely 0.5 and a wait ends in the expected
  // frame.
  void PlayFrames(int count, double scaledSeconds = 0.25, double realSeconds = 0.25) {
    for (int i = 0; i < count; i++) scheduler.Frame(scaledSeconds, realSeconds);
  }
  Task<int> Double(int value) {
    const Guest guest(guests);
    co_await Scheduler::NextFrame();
    co_return value * 2;
  }
  // Uses every kind of wait, directly and within an awaited task.
  Task<> Journey(Guest /*companion*/) {
    const Guest guest(guests);
    story += "a";
    co_await Scheduler::Wait(0.5);
    story += "b";
    story += std::to_string(co_await Double(21));
    co_await Scheduler::WaitUntil([this] { return story.ends_with("!"); });
    story += "c";
  }
  // Throws either before the first suspension, while the caller is still starting it, or a frame
  // later, when the scheduler resumes it. The two take different ways to the awaiting task.
  Task<std::string> GetLost(bool atOnce) {
    const Guest guest(guests);
    if (!atOnce) co_await Scheduler::NextFrame();
    throw std::runtime_error("lost the way");
  }
  Task<> Forward(bool atOnce) { story += co_await GetLost(atOnce); }
  Task<> Rescue(bool atOnce) {
    try {
      co_await GetLost(atOnce);
    } catch (const std::exception& error) {
      story += error.what();
    }
  }
  Task<int> AtOnce() { co_return 1; }
  Task<> CountTo(int end) {
    int sum = 0;
    while (sum < end) sum += co_await AtOnce();
    story += std::to_string(sum);
  }
  Task<> WaitFor(double seconds, bool real) {
    co_await (real ? Scheduler::WaitReal(seconds) : Scheduler::Wait(seconds));
    story += real ? "real" : "scaled";
  }
  Task<> CancelMyself() {
    const Guest guest(guests);
    co_await Scheduler::NextFrame();
    // Cancels the coroutine that is running at this moment. It goes on to its next suspension, so
    // "last words" is still written, but the co_await after that doesn't return.
    running.Cancel();
    story += "last words";
    co_await Double(1);
    story += "never";
  }
};

}  // namespace

TEST_F(TaskTest, ResumesWhenItsWaitIsOver) {
  scheduler.Start(Journey(Guest(guests)));
  EXPECT_EQ(story, "a");
  // The wait of 0.5 seconds is half over after one frame and ends in the second. Double then needs
  // one more frame for its 42, and the condition holds the story there until the "!" is added.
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

TEST_F(TaskTest, CancellingAtAnyPointFreesEverything) {
  // The counts stop the task in each kind of wait: 0 and 1 in the timed one, 2 inside Double, 3 to
  // 5 in the condition.
  for (int frames = 0; frames < 6; frames++) {
    running = scheduler.StartOwned(Journey(Guest(guests)));
    PlayFrames(frames);
    EXPECT_TRUE(running.IsRunning());
    running = {};
    EXPECT_EQ(guests, 0) << frames;
    // The "!" would also fulfil the condition of a task that had survived, which would then add
    // its "c".
    const std::string before = story += "!";
    PlayFrames(6);
    EXPECT_EQ(story, before);
  }
  { const Task<> neverStarted = Journey(Guest(guests)); }
  // The frame of a task that was never started already holds its Guest parameter, so destroying
  // the Task has to free it.
  EXPECT_EQ(guests, 0);
}

TEST_F(TaskTest, EndsWhenItsSchedulerIsDestroyed) {
  auto scene = std::make_unique<Scheduler>();
  running = scene->StartOwned(Journey(Guest(guests)));
  scene->Start(Journey(Guest(guests)));
  scene = nullptr;
  EXPECT_EQ(guests, 0);
  // The handle outlives its scheduler here and must still be able to answer.
  EXPECT_FALSE(running.IsRunning());
}

TEST_F(TaskTest, CanCancelItself) {
  running = scheduler.StartOwned(CancelMyself());
  PlayFrames(4);
  EXPECT_EQ(story, "last words");
  EXPECT_EQ(guests, 0);
}

TEST_F(TaskTest, AnExceptionReachesTheAwaitingTaskOrElseTheLog) {
  for (const bool atOnce : {true, false}) {
    scheduler.Start(Rescue(atOnce));
    scheduler.Start(Forward(atOnce));
    scheduler.Start(WaitFor(0.1, false));
    PlayFrames(2);
    // "scaled" comes from the third task and shows that the scheduler carries on after Forward has
    // failed. The exchange empties the story for the second round.
    EXPECT_EQ(std::exchange(story, ""), "lost the wayscaled");
  }
  EXPECT_THAT(logged, testing::ElementsAre("Task: lost the way"));  // the second time is only counted
  EXPECT_EQ(guests, 0);
}

TEST_F(TaskTest, AnExceptionInAWaitConditionEndsOnlyThatTask) {
  // The fixture is passed as a parameter, which is kept in the coroutine frame. A capture would
  // live in the lambda object, which is gone after this statement.
  scheduler.Start([](TaskTest& test) -> Task<> {
    const Guest guest(test.guests);
    co_await Scheduler::WaitUntil([]() -> bool { throw std::runtime_error("no answer"); });
  }(*this));
  scheduler.After(0.25, [this] { story += "later"; });
  PlayFrames(1);
  EXPECT_EQ(guests, 0);
  EXPECT_EQ(story, "later");
}

TEST_F(TaskTest, ManyShortTasksDontOverflowTheStack) {
  // The awaited tasks end without suspending. If each of them resumed its caller through a nested
  // call, the stack would grow 100,000 times. No frame is played, so the sum is ready when Start
  // returns.
  scheduler.Start(CountTo(100'000));
  EXPECT_EQ(story, "100000");
}

TEST_F(TaskTest, WaitsInGameTimeOrRealTime) {
  scheduler.Start(WaitFor(1, false));
  scheduler.Start(WaitFor(1, true));
  // Game time stands still while one real second passes, as in a paused game. The single frame of
  // 5 scaled seconds then ends the other wait.
  PlayFrames(4, 0, 0.25);
  EXPECT_EQ(story, "real");
  PlayFrames(1, 5, 0.25);
  EXPECT_EQ(story, "realscaled");
}

// The frame loop.

namespace {

struct LoopTest : testing::Test {
  struct Stage : Scene {
    explicit Stage(LoopTest& of) : test(of) { test.story += "("; }
    ~Stage() override { test.story += ")"; }
    void Step() override {
      test.steps++;
      if (test.steps == test.failingStep) throw std::runtime_error("a bad step");
      // Captures the fixture and not the Stage, because the old Stage is destroyed before the
      // function makes the new one.
      if (test.steps == test.leavingStep)
        test.loop.ChangeScene([&of = test] { return std::make_unique<Stage>(of); });
    }
    void Frame(float seconds) override { test.seconds += seconds; }
    LoopTest& test;
  };

  std::string story;
  int steps = 0, failingStep = 0, leavingStep = 0;
  double seconds = 0;
  // Declared last and so destroyed first: the closing scene still writes its bracket to the story.
  FrameLoop loop;

  LoopTest() {
    loop.ChangeScene([this] { return std::make_unique<Stage>(*this); });
    // ChangeScene only notes the request. This frame of no length makes the scene without taking a
    // step.
    loop.Frame(0);
  }
};

}  // namespace

TEST_F(LoopTest, TheNumberOfStepsIsIndependentOfTheFrameRate) {
  for (const double frame : {0.001, 1.0 / 60, 0.02, 0.1}) {
    steps = 0;
    // Plays three seconds. Subtracting 0.5 keeps a rounding error in the division from adding a
    // frame: 3 / 0.02 gives 150. At 50 steps a second that is 150 steps, give or take one for time
    // carried over.
    for (int i = 0; i < 3 / frame - 0.5; i++) loop.Frame(frame);
    EXPECT_NEAR(steps, 150, 1) << frame;
  }
  loop.timeScale = 0;
  steps = 0;
  loop.Frame(0.1);
  EXPECT_EQ(steps, 0);
  loop.timeScale = 10;
  // 0.1 seconds at tenfold speed are one second, or 50 steps, so the cut to a quarter of a second
  // has to come before the scaling.
  loop.Frame(0.1);
  EXPECT_EQ(steps, 50);
}

TEST_F(LoopTest, AVeryLongFrameIsCutToAQuarterOfASecond) {
  loop.Frame(8 * 3600);
  // 0.25 / 0.02 is 12.5, so 12 steps fit. The negative frame that follows adds none.
  EXPECT_EQ(steps, 12);
  EXPECT_DOUBLE_EQ(seconds, 0.25);
  loop.Frame(-3);
  EXPECT_EQ(steps, 12);
}

TEST_F(LoopTest, AnExceptionEndsOnlyItsStep) {
  const auto usual = Debug::SetSink({});
  failingStep = 2;
  loop.Frame(0.1);
  Debug::SetSink(usual);
  // The failing step is counted before it throws, and steps 3 to 5 of this frame still run.
  EXPECT_EQ(steps, 5);
}

TEST_F(LoopTest, ChangeSceneStopsTheOldSceneAtOnceAndStartsTheNewOneAfterTheFrame) {
  leavingStep = 2;
  bool isWaitOver = false;
  loop.Current()->tasks.After(0.01, [&] { isWaitOver = true; });
  loop.Frame(0.1);
  // Five steps were due, but the change in the second drops the rest, along with the old scene's
  // Frame and its waiting task. The next frame adds five for the new scene, so the dropped ones
  // are not made up for.
  EXPECT_EQ(steps, 2);
  EXPECT_EQ(seconds, 0);
  EXPECT_FALSE(isWaitOver);
  EXPECT_EQ(story, "()(");
  EXPECT_TRUE(loop.Current());
  loop.Frame(0.1);
  EXPECT_EQ(steps, 7);
}

TEST_F(LoopTest, ASceneIsDestroyedAfterItsTasks) {
  struct Inn : Scene {
    explicit Inn(int& paid) : bill(std::make_unique<int>(0)), total(paid) {}
    Task<> Stay() {
      struct Visitor {
        Inn& inn;
        // Runs when the coroutine frame is destroyed and reads `bill`, a member of the derived
        // scene. If the tasks ended only with the base class Scene, `bill` would be gone by then.
        // Each scene adds 1: the first when it is replaced, the second with the loop.
        ~Visitor() { inn.total += ++*inn.bill; }
      } visitor{*this};
      co_await Scheduler::Wait(100);
    }
    std::unique_ptr<int> bill;
    int& total;
  };
  int total = 0;
  {
    FrameLoop brief;
    for (int i = 0; i < 2; i++) {
      brief.ChangeScene([&] {
        auto inn = std::make_unique<Inn>(total);
        inn->tasks.Start(inn->Stay());
        return inn;
      });
      brief.Frame(0.02);
    }
    EXPECT_EQ(total, 1);
  }
  EXPECT_EQ(total, 2);
}
