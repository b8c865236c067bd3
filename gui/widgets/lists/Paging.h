#pragma once

#include <cstddef>

namespace gui {

// The next or the previous index, wrapping around. From -1 (nothing is selected), the first or the last one.
constexpr int TurnPage(int index, size_t count, bool forward) {
  if (forward) return size_t(index + 1) < count ? index + 1 : 0;
  return index > 0 ? index - 1 : int(count) - 1;
}

}  // namespace gui
