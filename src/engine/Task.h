#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

// Work that takes a while: ask the server for the time, wait a second, show the result.
//
//   Task<> Greet(Window& window) {
//     co_await Scheduler::Wait(1);
//     window.Show("Hello");
//   }
//   scene.tasks.Start(Greet(window));
//
// A task does nothing until it is started or awaited, and goes on in the frame loop, on the one thread that
// there is. It owns all that it holds: destroying it cancels it, wherever it waits. Give its function
// parameters by value or keep what they refer to alive for as long; a lambda that captures must outlive its
// task too.

struct StartedTask;
template <class T = void>
class Task;

namespace detail {

// A task that was started, with all the tasks that it awaits.
struct TaskRun {
  std::coroutine_handle<> current;           // the innermost one: it goes on next
  std::function<bool(double, double)> wait;  // asked once a frame (scaled and real seconds): over?
};

struct TaskPromiseBase {
  TaskRun* run = nullptr;
  std::coroutine_handle<> awaitedBy;
  std::exception_ptr failure;

  struct Return {
    bool await_ready() noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> task) noexcept {
      task.promise().run->current = task.promise().awaitedBy;
    }
    void await_resume() noexcept {}
  };

  std::suspend_always initial_suspend() noexcept { return {}; }
  Return final_suspend() noexcept { return {}; }
  void unhandled_exception() { failure = std::current_exception(); }
};

template <class T>
struct TaskPromise : TaskPromiseBase {
  std::optional<T> value;
  Task<T> get_return_object();
  template <class U = T>
  void return_value(U&& result) {
    value.emplace(std::forward<U>(result));
  }
  T Result() {
    if (failure) std::rethrow_exception(failure);
    return std::move(*value);
  }
};

template <>
struct TaskPromise<void> : TaskPromiseBase {
  Task<void> get_return_object();
  void return_void() {}
  void Result() {
    if (failure) std::rethrow_exception(failure);
  }
};

struct FrameWait {
  std::function<bool(double, double)> isOver;
  bool await_ready() { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> task) {
    task.promise().run->wait = std::move(isOver);
  }
  void await_resume() {}
};

}  // namespace detail

template <class T>
class [[nodiscard]] Task {
 public:
  using promise_type = detail::TaskPromise<T>;

  Task() = default;
  explicit Task(std::coroutine_handle<promise_type> frame) : _frame(frame) {}
  Task(Task&& other) noexcept : _frame(std::exchange(other._frame, nullptr)) {}
  Task& operator=(Task&& other) noexcept {
    std::swap(_frame, other._frame);
    return *this;
  }
  ~Task() {
    if (_frame) _frame.destroy();
  }

  // Awaiting a task runs it to its end and gives its result, or throws what it threw.
  struct Await {
    std::coroutine_handle<promise_type> task;
    bool await_ready() { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> by) {
      task.promise().run = by.promise().run;
      task.promise().awaitedBy = by;
      task.promise().run->current = task;
    }
    T await_resume() { return task.promise().Result(); }
  };
  Await operator co_await() && { return {_frame}; }

 private:
  friend StartedTask;
  std::coroutine_handle<promise_type> _frame;
};

template <class T>
Task<T> detail::TaskPromise<T>::get_return_object() {
  return Task<T>(std::coroutine_handle<TaskPromise>::from_promise(*this));
}
inline Task<void> detail::TaskPromise<void>::get_return_object() {
  return Task<void>(std::coroutine_handle<TaskPromise>::from_promise(*this));
}

// An owner's hold on a task that runs: dropping it cancels the task. It may outlive the scheduler.
class [[nodiscard]] RunningTask {
 public:
  RunningTask() = default;
  RunningTask(RunningTask&&) noexcept = default;
  RunningTask& operator=(RunningTask&& other) noexcept;
  ~RunningTask() { Cancel(); }

  bool IsRunning() const;
  void Cancel();

 private:
  friend class Scheduler;
  std::weak_ptr<StartedTask> _task;
};

// Runs the tasks of one scene, or of the whole process, and ends with it.
class Scheduler {
 public:
  Scheduler();
  ~Scheduler();
  Scheduler(const Scheduler&) = delete;
  Scheduler& operator=(const Scheduler&) = delete;

  // Nobody awaits it: a failure ends only this task and is logged. It runs at once up to its first wait.
  void Start(Task<> task);
  RunningTask StartOwned(Task<> task);

  // Does something once, after so much of the game's time.
  void After(double seconds, std::function<void()> action);

  void CancelAll();

  // Goes on with every task whose wait is over.
  void Frame(double scaledSeconds, double realSeconds);

  // What a task awaits. Each takes at least until the next frame.
  static detail::FrameWait NextFrame();
  static detail::FrameWait Wait(double seconds);  // of the game's time: stands still while the game does
  static detail::FrameWait WaitReal(double seconds);
  static detail::FrameWait WaitUntil(std::function<bool()> isTrue);  // asked once a frame
  static detail::FrameWait WaitUntil(std::function<bool()> isTrue, double realSecondsAtMost);

 private:
  std::shared_ptr<StartedTask> Run(Task<> task);

  std::vector<std::shared_ptr<StartedTask>> _tasks;
};
