#pragma once

#include "libs/base/Event.h"

namespace social_sdk {

// Raises an event when the last of several callbacks has been called.
template <class T>
class CallbackCollector : public Tracked {
 public:
  Event<> OnFinish;

  // Wraps a callback, which may be empty. Use the wrapper in its place.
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
