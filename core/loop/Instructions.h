#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <thread>
#include <utility>

#include "core/requests/ICancelable.h"

// What a routine of the home thread may wait for, besides the state of another one:
//
//   co_yield WaitSeconds(10);
//   co_yield _answered;          // a WaitForSignal that somebody else will signal

namespace core {

// Real time, which goes on while the game is paused, whatever the player does to the device's clock.
class WaitSeconds {
 public:
  explicit WaitSeconds(double seconds);
  bool ready() const;

 private:
  double _end;
};

// Time in the game, which follows its time scale.
class WaitGameSeconds {
 public:
  explicit WaitGameSeconds(double seconds);
  bool ready() const;

 private:
  double _end;
};

// Waits until somebody calls `signal`, from any thread.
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

// Waits for a value that somebody else will set.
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

// Waits until a condition comes true, or the time is up (0: never).
class WaitForCondition {
 public:
  explicit WaitForCondition(std::function<bool()> condition, int32_t timeoutMs = 0);
  bool ready();

  std::function<void()> onReadyTimeout;  // called once

 private:
  std::function<bool()> _condition;
  double _timeout;
};

struct DontWait {
  bool ready() const { return true; }
};

// Work for a thread of its own, which touches nothing of the game. An error is logged, and the work counts as
// done. Destroying the task waits for it.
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
