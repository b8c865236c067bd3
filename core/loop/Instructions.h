#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <thread>
#include <utility>

#include "core/requests/ICancelable.h"

// What a routine of the main loop can wait for, apart from another routine:
//
//   co_yield WaitSeconds(10);
//   co_yield _answered;  // a WaitForSignal

namespace core {

// Waits for this many seconds. The game's time scale makes no difference.
class WaitSeconds {
 public:
  explicit WaitSeconds(double seconds);
  bool ready() const;

 private:
  double _end;
};

// Waits in game time: with a time scale of 2, it passes twice as fast.
class WaitGameSeconds {
 public:
  explicit WaitGameSeconds(double seconds);
  bool ready() const;

 private:
  double _end;
};

// Waits until `signal` is called, from any thread.
class WaitForSignal {
 public:
  bool ready() const { return _ready; }
  void signal() { _ready = true; }

 private:
  std::atomic<bool> _ready = false;
};

class WaitForSignalWithError : public WaitForSignal {
 public:
  void signal(bool error = false) {
    _error = error;
    WaitForSignal::signal();
  }
  bool error() const { return _error; }

 private:
  std::atomic<bool> _error = false;
};

// Waits for a value, an error or a cancellation.
template <class T>
class Future : public WaitForSignalWithError, public ICancelable {
 public:
  void done(T value) {
    _result = std::move(value);
    signal();
  }
  void doneWithError() { signal(true); }
  const T& result() const { return _result; }

  void Cancel() override {
    _canceled = true;
    signal();
  }
  bool canceled() const override { return _canceled; }

 private:
  T _result{};
  std::atomic<bool> _canceled = false;
};

// Waits until a condition is true or the time is up. A timeout of 0 means no limit.
class WaitForCondition {
 public:
  explicit WaitForCondition(std::function<bool()> condition, int32_t timeoutMs = 0);
  bool ready();

  std::function<void()> onReadyTimeout;  // called once if the condition isn't met in time

 private:
  std::function<bool()> _condition;
  double _timeout;
};

struct DontWait {
  bool ready() const { return true; }
};

// Runs a function on a separate thread: at once with `autorun`, otherwise when `run` is called. The function
// must not use any of the game's objects. If it fails, the error is logged, and the task counts as done. The
// destructor waits for the thread.
class AsyncTask {
 public:
  explicit AsyncTask(std::function<void()> action, bool autorun = false);
  void run();
  bool ready() const { return _done.ready(); }

 private:
  std::function<void()> _action;
  WaitForSignal _done;
  std::jthread _thread;
};

}  // namespace core
