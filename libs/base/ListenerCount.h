#pragma once

#include <cstdint>

namespace base {

// The number of listeners of all events. Dead ones count until their event removes them. Helps to find leaks.
int64_t ListenerCount();

}  // namespace base
