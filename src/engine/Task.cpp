/*
 * Drives coroutines from the frame loop. Run puts a started task in the list and lets it go on to
 * its first wait; after that Scheduler::Frame asks the stored wait condition, and GoOn resumes the
 * innermost coroutine once it holds. The coroutines and GoOn meet in TaskRun: awaiting or ending a
 * task changes `current`, waiting for a frame sets `wait`. The list owns the started tasks, and a
 * RunningTask has only a weak pointer to one.
 */
#include "engine/Task.h"

#include "engine/Log.h"

struct StartedTask {
  Task<> task;
  detail::TaskRun run;
  bool isRunning = false;  // right now, further up the stack
  bool isOver = false;

  explicit StartedTask(Task<> started) : task(std::move(started)) {
    // The promise keeps a pointer to `run`, so this object must stay where it was built;
    // make_shared in Run sees to that.
    task._frame.promise().run = &run;
    run.current = task._frame;
  }

  // Runs until the task waits for a frame or ends. Awaited tasks are resumed from this loop and not from each
  // other, so that a long loop of them can't overflow the stack.
  void GoOn() {
    isRunning = true;
    run.wait = nullptr;
    while (run.current && !run.wait && !isOver) run.current.resume();
    isRunning = false;
    // `current` is null once the outermost task has ended, as nothing awaits it.
    if (run.current && !isOver) return;
    isOver = true;
    // Reads the exception from the promise, which the next line destroys with the coroutine frame.
    ReportFailure();
    task = {};
  }

  void Frame(double scaledSeconds, double realSeconds) {
    try {
      if (isOver || !run.wait(scaledSeconds, realSeconds)) return;
    } catch (const std::exception& error) {
      Debug::Log("Task", error.what());
      return Cancel();
    }
    GoOn();
  }

  void Cancel() {
    isOver = true;
    // A task that cancels itself runs on to its next wait; GoOn destroys it then.
    if (!isRunning) task = {};
  }

 private:
  void ReportFailure() {
    try {
      task._frame.promise().Result();
    } catch (const std::exception& error) {
      Debug::Log("Task", error.what());
    } catch (...) {
      Debug::Log("Task", "failed");
    }
  }
};

namespace {

Task<> WaitAndDo(double seconds, std::function<void()> action) {
  co_await Scheduler::Wait(seconds);
  action();
}

}  // namespace

RunningTask& RunningTask::operator=(RunningTask&& other) noexcept {
  if (this == &other) return *this;
  Cancel();
  _task = std::move(other._task);
  return *this;
}

bool RunningTask::IsRunning() const {
  const auto task = _task.lock();
  return task && !task->isOver;
}

void RunningTask::Cancel() {
  if (const auto task = _task.lock()) task->Cancel();
  _task.reset();
}

Scheduler::Scheduler() = default;

Scheduler::~Scheduler() { CancelAll(); }

void Scheduler::CancelAll() {
  // Empties the list first, so that a destructor in a cancelled task can't change the vector under
  // this loop.
  for (const auto& task : std::exchange(_tasks, {})) task->Cancel();
}

void Scheduler::Start(Task<> task) { Run(std::move(task)); }

RunningTask Scheduler::StartOwned(Task<> task) {
  RunningTask running;
  running._task = Run(std::move(task));
  return running;
}

void Scheduler::After(double seconds, std::function<void()> action) {
  Start(WaitAndDo(seconds, std::move(action)));
}

std::shared_ptr<StartedTask> Scheduler::Run(Task<> task) {
  const auto started = std::make_shared<StartedTask>(std::move(task));
  _tasks.push_back(started);
  started->GoOn();
  return started;
}

void Scheduler::Frame(double scaledSeconds, double realSeconds) {
  // Tasks started during this loop are appended beyond `count` and wait for the next frame. The
  // vector may reallocate then, hence the index and the copied pointer.
  for (size_t i = 0, count = _tasks.size(); i < count; i++) {
    const auto task = _tasks[i];
    task->Frame(scaledSeconds, realSeconds);
  }
  std::erase_if(_tasks, [](const auto& task) { return task->isOver; });
}

detail::FrameWait Scheduler::NextFrame() {
  return {[](double, double) { return true; }};
}

detail::FrameWait Scheduler::Wait(double seconds) {
  // Each call takes the frame's time off what is left: Wait(1) with frames of 0.4 seconds leaves
  // 0.6, 0.2 and -0.2, and so ends in the third.
  return {[seconds](double scaled, double) mutable { return (seconds -= scaled) <= 0; }};
}

detail::FrameWait Scheduler::WaitReal(double seconds) {
  return {[seconds](double, double real) mutable { return (seconds -= real) <= 0; }};
}

detail::FrameWait Scheduler::WaitUntil(std::function<bool()> isTrue) {
  return {[isTrue = std::move(isTrue)](double, double) { return isTrue(); }};
}

detail::FrameWait Scheduler::WaitUntil(std::function<bool()> isTrue, double realSecondsAtMost) {
  // The condition comes before the time limit, so it still counts in the last frame. The task
  // isn't told which of them ended the wait and must check for itself.
  return {[isTrue = std::move(isTrue), left = realSecondsAtMost](double, double real) mutable {
    return isTrue() || (left -= real) <= 0;
  }};
}
