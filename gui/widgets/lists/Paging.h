#pragma once

#include <cstddef>

namespace gui {

// Returns the index of the next or the previous entry of a list that wraps around. The index -1 means no
// entry; from there it returns the first or the last one.
constexpr int TurnPage(int index, size_t count, bool forward) {
  if (forward) return size_t(index + 1) < count ? index + 1 : 0;
  return index > 0 ? index - 1 : int(count) - 1;
}

}  // namespace gui
