#pragma once

#include <cstdint>

namespace base {

// The number of listeners of all events. A listener whose object is destroyed is counted until the event
// removes this listener. Helps to find leaks.
int64_t ListenerCount();

}  // namespace base
