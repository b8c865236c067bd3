#pragma once

#include <functional>

#include "libs/base/MainThread.h"

namespace social_sdk {

// Carries work from any thread to one: later and in order, never inside the call. Nobody uses it yet.
class IThreadDispatcher {
 public:
  virtual ~IThreadDispatcher() = default;
  virtual void Enqueue(std::function<void()> action) = 0;
};

class SystemThreadDispatcher final : public IThreadDispatcher {
 public:
  // To whoever runs this queue, which must outlive it; without one, to the main thread.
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
