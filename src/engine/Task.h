#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

// Coroutines for work that goes on over several frames: ask the server for the time, wait a second, show the
// result.
//
//   Task<> Greet(Window& window) {
//     co_await Scheduler::Wait(1);
//     window.Show("Hello");
//   }
//   scene.tasks.Start(Greet(window));
//
// A task does nothing until it is started or awaited. The frame loop resumes it on the main thread.
// Destroying it cancels it wherever it waits. What its reference parameters refer to must exist for as long
// as the task; so must a lambda that is a task and captures.

struct StartedTask;
template <class T = void>
class Task;

namespace detail {

// A task that was started, with all the tasks that it awaits.
struct TaskRun {
  std::coroutine_handle<> current;           // the innermost task, which is resumed next
  std::function<bool(double, double)> wait;  // called once a frame with scaled and real seconds; true: over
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

  // Awaiting a task runs it to its end and returns its result, or throws its exception.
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

// A handle to a started task. Destroying it cancels the task. It may outlive the scheduler.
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

// Runs the tasks of a scene, or of the process, and cancels them when it is destroyed.
class Scheduler {
 public:
  Scheduler();
  ~Scheduler();
  Scheduler(const Scheduler&) = delete;
  Scheduler& operator=(const Scheduler&) = delete;

  // Runs the task at once up to its first wait. An exception in it is logged and ends only this task.
  void Start(Task<> task);
  RunningTask StartOwned(Task<> task);

  // Calls `action` once, after `seconds` of game time.
  void After(double seconds, std::function<void()> action);

  void CancelAll();

  // Resumes every task whose wait is over.
  void Frame(double scaledSeconds, double realSeconds);

  // For use with co_await. Each waits at least until the next frame.
  static detail::FrameWait NextFrame();
  static detail::FrameWait Wait(double seconds);  // game time: stands still while the game is paused
  static detail::FrameWait WaitReal(double seconds);
  static detail::FrameWait WaitUntil(std::function<bool()> isTrue);  // called once a frame
  static detail::FrameWait WaitUntil(std::function<bool()> isTrue, double realSecondsAtMost);

 private:
  std::shared_ptr<StartedTask> Run(Task<> task);

  std::vector<std::shared_ptr<StartedTask>> _tasks;
};
