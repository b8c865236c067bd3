#pragma once

#include <cstdint>

namespace base {

// How many listeners all events hold now, dead ones that aren't swept yet included. For those who look for
// leaks.
int64_t ListenerCount();

}  // namespace base
