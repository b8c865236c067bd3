#pragma once

#include "libs/base/Event.h"

namespace social_sdk {

// Raises an event when the last of several callbacks has been called.
template <class T>
class CallbackCollector : public Tracked {
 public:
  Event<> OnFinish;

  // Returns a wrapper, which must be used in place of `callback`. `callback` may be empty.
  Delegate<T> Collect(Delegate<T> callback) {
    ++_count;
    return [self = Ref(this), callback](T value) {
      callback(std::move(value));
      if (self && self->_count-- == 1) self->OnFinish.Raise();
    };
  }

 private:
  int32_t _count = 0;
};

}  // namespace social_sdk
