#pragma once

#include <cstddef>

namespace gui {

// The index of the next entry of a list that wraps around, or of the one before. From -1, which means none,
// these are the first and the last.
constexpr int TurnPage(int index, size_t count, bool forward) {
  if (forward) return size_t(index + 1) < count ? index + 1 : 0;
  return index > 0 ? index - 1 : int(count) - 1;
}

}  // namespace gui
