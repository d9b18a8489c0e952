#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

// Signals tell their listeners of an event: a save begins, the clock has jumped, an option has changed. A
// listener connects a handler and keeps the Connection for as long as it wants to be called.

// Destroying it disconnects the handler. It may outlive the signal.
class [[nodiscard]] Connection {
 public:
  Connection() = default;
  explicit Connection(std::shared_ptr<const void> handler) : _handler(std::move(handler)) {}
  Connection(Connection&&) noexcept = default;
  Connection& operator=(Connection&&) noexcept = default;

  void Disconnect() { _handler = nullptr; }

 private:
  std::shared_ptr<const void> _handler;
};

template <class... Args>
class Signal {
 public:
  using Handler = std::function<void(Args...)>;

  Signal() = default;
  Signal(const Signal&) = delete;
  Signal& operator=(const Signal&) = delete;

  // Handlers run in the order in which they were connected.
  Connection Connect(Handler handler) { return Connection(Add(std::move(handler))); }

  // For a listener that lives at least as long as the signal.
  void ConnectForever(Handler handler) { _forever.push_back(Add(std::move(handler))); }

  // Handlers may connect and disconnect others and themselves, and may destroy the signal. A handler that is
  // connected meanwhile is first called at the next Emit.
  void Emit(Args... args) const {
    const std::shared_ptr<Listeners> listeners = _listeners;
    const Emitting emitting(*listeners);
    for (size_t i = 0, count = listeners->handlers.size(); i < count; i++)
      if (const auto handler = listeners->handlers[i].lock()) (*handler)(args...);
  }

 private:
  struct Listeners {
    std::vector<std::weak_ptr<const Handler>> handlers;  // the connections own them
    int emitting = 0;
  };
  struct Emitting {
    Listeners& listeners;
    explicit Emitting(Listeners& of) : listeners(of) { listeners.emitting++; }
    ~Emitting() { listeners.emitting--; }
  };

  std::shared_ptr<const Handler> Add(Handler handler) {
    auto& handlers = _listeners->handlers;
    if (handlers.size() == handlers.capacity() && _listeners->emitting == 0)
      std::erase_if(handlers, [](const auto& each) { return each.expired(); });
    auto added = std::make_shared<const Handler>(std::move(handler));
    handlers.push_back(added);
    return added;
  }

  std::shared_ptr<Listeners> _listeners = std::make_shared<Listeners>();
  std::vector<std::shared_ptr<const Handler>> _forever;
};

// A value with a signal for its changes.
template <class T>
class Observable {
 public:
  explicit Observable(T value = {}) : _value(std::move(value)) {}

  const T& Get() const { return _value; }
  operator const T&() const { return _value; }

  // Calls the handlers only if the value differs.
  void Set(T value) {
    if (value == _value) return;
    _value = std::move(value);
    Notify();
  }
  Observable& operator=(T value) {
    Set(std::move(value));
    return *this;
  }
  void SetSilently(T value) { _value = std::move(value); }
  void Notify() { _changed.Emit(_value); }

  // Calls the handler at once with the present value, and then at each change.
  Connection Subscribe(typename Signal<const T&>::Handler handler) {
    handler(_value);
    return OnChange(std::move(handler));
  }
  // Calls the handler at each change.
  Connection OnChange(typename Signal<const T&>::Handler handler) {
    return _changed.Connect(std::move(handler));
  }

 private:
  T _value;
  Signal<const T&> _changed;
};
