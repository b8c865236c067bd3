#pragma once

#include <cstdint>

namespace base {

// How many listeners all events hold now, including dead ones that weren't removed yet. Helps to find leaks.
int64_t ListenerCount();

}  // namespace base
