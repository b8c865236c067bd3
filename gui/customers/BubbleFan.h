#pragma once

#include <vector>

#include "libs/base/Ref.h"

namespace gui {
class UIBubble;
}

namespace customers_gui {

// Customers at the counter stand close together: this moves their bubbles sideways until none covers another.
class BubbleFan : public Tracked {
 public:
  // Keeps this bubble clear of the others for as long as it lives.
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
