#pragma once

#include <vector>

#include "libs/base/Ref.h"

namespace gui {
class UIBubble;
}

namespace customers_gui {

// Moves the bubbles of the customers at the counter sideways, so that they don't cover each other.
class BubbleFan : public Tracked {
 public:
  // Adds a bubble. Bubbles that are destroyed are removed automatically.
  void Add(Ref<UIBubble> bubble);

 private:
  struct Entry {
    Ref<UIBubble> bubble;
    float shift = 0;  // pixels
  };
  void Spread();

  std::vector<Entry> _entries;
};

}  // namespace customers_gui
