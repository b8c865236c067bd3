#pragma once

#include <functional>

#include "libs/base/MainThread.h"

namespace social_sdk {

// Takes functions from any thread and runs them later on one thread, in the order in which they came.
class IThreadDispatcher {
 public:
  virtual ~IThreadDispatcher() = default;
  virtual void Enqueue(std::function<void()> action) = 0;
};

class SystemThreadDispatcher final : public IThreadDispatcher {
 public:
  // `context` is the work queue of the thread that runs the functions, and must outlive the dispatcher. Null
  // means the main thread.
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
