#pragma once

#include <functional>

#include "libs/base/MainThread.h"

namespace social_sdk {

// Takes work from any thread and runs it on a single one, in order and never inside the call.
class IThreadDispatcher {
 public:
  virtual ~IThreadDispatcher() = default;
  virtual void Enqueue(std::function<void()> action) = 0;
};

class SystemThreadDispatcher final : public IThreadDispatcher {
 public:
  // The work runs on the thread that empties `context`, or on the main thread if `context` is null. The queue
  // must outlive the dispatcher.
  explicit SystemThreadDispatcher(WorkQueue* context = nullptr) : _context(context) {}
  void Enqueue(std::function<void()> action) override {
    if (_context)
      _context->Post(std::move(action));
    else
      MainThread::Post(std::move(action));
  }

 private:
  WorkQueue* _context;
};

}  // namespace social_sdk
