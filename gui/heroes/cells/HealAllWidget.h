#pragma once

#include <span>

#include "gui/heroes/widgets/WidgetForward.h"

namespace inventory {
struct ConsumableWrapper;
}

namespace heroes_gui {

// The card that offers to heal all characters, for gems or a consumable item. In templates it is
// `heroHealAllCard`.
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
