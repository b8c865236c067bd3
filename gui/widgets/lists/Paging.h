#pragma once

#include <cstddef>

namespace gui {

// Returns the next index, or the previous one if `forward` is false. After the last index comes the first
// one. If `index` is -1 (nothing is selected), the result is the first or the last index.
constexpr int TurnPage(int index, size_t count, bool forward) {
  if (forward) return size_t(index + 1) < count ? index + 1 : 0;
  return index > 0 ? index - 1 : int(count) - 1;
}

}  // namespace gui
