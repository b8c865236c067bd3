#pragma once

#include <functional>

#include "libs/base/Ref.h"

namespace core {

// Lets a routine wait until other code calls a handler.
//
//   WaitForAction closed;
//   window->Close(closed.GetHandler());
//   co_yield closed;
class WaitForAction : public Tracked {
 public:
  std::function<void()> GetHandler() {
    return [self = Ref(this)] {
      if (self) self->_dispatched = true;
    };
  }
  bool Dispatched() const { return _dispatched; }
  bool keepWaiting() const { return !_dispatched; }

 private:
  bool _dispatched = false;
};

}  // namespace core
