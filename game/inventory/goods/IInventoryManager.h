#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/inventory/ItemSource.h"
#include "game/inventory/ItemStack.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/inventory/goods/InventoryItem.h"

namespace inventory {

// The player's goods, including those on the showcases. Goods with the same ident, rarity, enchantment and
// socket form a stack. Adding and removing goods sends nothing to the server: the calling feature does that.
// CreateItemPreview and AddItemToInventory return null, and log an error, if the data doesn't know the ident.
class IInventoryManager {
 public:
  using Stack = std::shared_ptr<InventoryStack>;
  using Stacks = std::vector<Stack>;
  using Predicate = std::function<bool(const InventoryStack&)>;

  virtual ~IInventoryManager() = default;

  // The number is the change of the count.
  TavrekEventWrapper<const Stack&, ItemSource, int32_t> onStackChanged;
  TavrekEventWrapper<const Stack&> onStackLocked;  // not raised for unlocking

  // Creates an item without adding it to the inventory.
  virtual std::shared_ptr<InventoryItem> CreateItemPreview(const InventoryItemTemplate& template_,
                                                           Rarity rarity, ItemExtra enchant = {},
                                                           ItemExtra socket = {}) const = 0;
  virtual std::shared_ptr<InventoryItem> CreateItemPreview(std::string_view ident, Rarity rarity,
                                                           ItemExtra enchant = {},
                                                           ItemExtra socket = {}) const = 0;
  virtual std::shared_ptr<InventoryItem> CreateItemPreview(const RKInventoryItem& record) const = 0;

  // Null if the player has no such goods.
  virtual Stack GetStackFor(std::string_view ident, Rarity rarity, const ItemExtra& enchant = {},
                            const ItemExtra& socket = {}) const = 0;
  virtual Stack GetStackFor(const RKInventoryItem& record) const = 0;
  Stack GetStackFor(const InventoryItem& item) const {
    return GetStackFor(item.ident(), item.rarity(), item.enchant(), item.socket());
  }

  // A tag is an ident, a type or a subtype. Copy the lists before a loop that adds or removes goods.
  virtual const Stacks& stacks() const = 0;
  virtual const Stacks& GetStacksFor(std::string_view tag) const = 0;
  virtual Stacks GetStacksFor(std::string_view tag, const Predicate& predicate) const = 0;
  virtual Stacks GetStacksFor(const Predicate& predicate) const = 0;
  virtual Stacks GetStacksFor(const InventoryFilter& filter) const = 0;

  // The number of pieces, not of stacks.
  virtual int32_t GetItemsCount(const Predicate& predicate = {}) const = 0;
  virtual int32_t GetItemsCount(std::string_view tag, const Predicate& predicate = {}) const = 0;

  // Adds the goods even if the inventory is full. `logChangeTime` sets the item's lastChangeTime.
  virtual Stack AddItemToInventory(const InventoryItemTemplate& template_, int32_t count, ItemSource source,
                                   Rarity rarity, const ItemExtra& enchant = {}, const ItemExtra& socket = {},
                                   bool logChangeTime = true) = 0;
  virtual Stack AddItemToInventory(std::string_view ident, int32_t count, ItemSource source, Rarity rarity,
                                   const ItemExtra& enchant = {}, const ItemExtra& socket = {},
                                   bool logChangeTime = true) = 0;
  // Does nothing if the player has no such goods.
  virtual void RemoveItemFromInventory(const InventoryItemTemplate& template_, int32_t count,
                                       ItemSource source, Rarity rarity, const ItemExtra& enchant = {},
                                       const ItemExtra& socket = {}) = 0;

  // These two functions also tell the server.
  virtual void BreakInventoryItem(const InventoryItem& item, int32_t count) = 0;
  virtual void SetLock(const InventoryItem& item, bool isLocked) = 0;
};

}  // namespace inventory
