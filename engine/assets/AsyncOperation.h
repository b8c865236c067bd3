#pragma once

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace engine {

// Work that takes the engine some time: a load, a request. onCompleted is raised on the main thread, never
// inside the call that started the operation. The caller owns the operation and may destroy it at any time,
// even inside onCompleted.
class AsyncOperation : public Tracked {
 public:
  virtual ~AsyncOperation() = default;
  AsyncOperation(const AsyncOperation&) = delete;
  AsyncOperation& operator=(const AsyncOperation&) = delete;

  bool isDone() const { return _done; }
  virtual float progress() const { return _done ? 1 : 0; }  // 0 to 1

  Event<AsyncOperation&> onCompleted;

 protected:
  AsyncOperation() = default;
  // A listener may destroy the operation: don't use it after this call.
  void Complete() {
    _done = true;
    onCompleted.Raise(*this);
  }

 private:
  bool _done = false;
};

}  // namespace engine
