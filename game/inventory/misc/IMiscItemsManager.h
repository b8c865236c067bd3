#pragma once

#include <memory>
#include <vector>

#include "game/data/items/MiscItemTemplate.h"
#include "game/inventory/ItemSource.h"
#include "game/inventory/ItemStack.h"
#include "libs/base/Event.h"

namespace inventory {

// How many consumables, loot boxes and keys the player has. Changes aren't sent to the server.
class IMiscItemsManager {
 public:
  using Stack = std::shared_ptr<MiscStack>;
  using Stacks = std::vector<Stack>;

  virtual ~IMiscItemsManager() = default;

  // Raised with the change of the count. The stack is null if the item is unknown,
  // or if the player had none to remove.
  Event<const Stack&, int32_t, ItemSource> onChangeItems;

  // These lists change with the player's items. A stack may have a count of 0.
  virtual const Stacks& items() const = 0;
  virtual const Stacks& GetItemsStacksByType(MiscType miscType) const = 0;
  virtual Stack GetItemStack(std::string_view ident) const = 0;
  int32_t GetCount(std::string_view ident) const {
    Stack stack = GetItemStack(ident);
    return stack ? stack->count : 0;
  }
  bool HasItem(std::string_view ident) const { return GetCount(ident) > 0; }

  virtual Stack AddItems(std::string_view ident, int32_t count, ItemSource itemSource) = 0;
  virtual Stack AddItems(const MiscItemTemplate& template_, int32_t count, ItemSource itemSource) = 0;
  virtual Stack RemoveItems(const MiscItemTemplate& template_, int32_t count, ItemSource itemSource) = 0;
};

}  // namespace inventory
