#pragma once

#include <span>

#include "gui/heroes/widgets/WidgetForward.h"

namespace inventory {
struct ConsumableWrapper;
}

namespace heroes_gui {

// What it costs to heal everybody: gems, or a consumable. The kit has its card as `heroHealAllCard`.
class HealAllWidget final : public UIElement {
 public:
  void Init(int64_t hardPrice, std::string_view possibleItemIdent);
  void InitForDungeonCharacterList(int64_t hardPrice,
                                   std::span<const inventory::ConsumableWrapper> consumables);

 private:
  void Show(int64_t hardPrice, size_t itemCount, bool hasItem);

  AUTHORED(Text, _hard);
  AUTHORED(Text, _soft);
};

}  // namespace heroes_gui
