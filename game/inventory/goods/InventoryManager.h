/*
 * Answers questions about the player's goods from one InventoryStorage, which is the only place
 * here where the stacks are kept. The inline queries forward to that storage, by tag, by
 * predicate, or by the exact mix of ident, rarity, enchant and socket. The manager also subscribes
 * to commands, and SyncInventory takes the payload that carries inventory data. A reconnect
 * empties the storage, so the queries find nothing until goods are added again.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/goods/InventoryStorage.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IInventoryLibrary;
}
namespace payloads {
struct RKSyncInventoryCommand;
}

namespace inventory {

class InventoryManager final : public IInventoryManager, public BaseRKCommandSubscriber {
 public:
  // The dispatcher has no field here: InventoryStorage can only be built with one, and it sends
  // the count triggers. The references are kept without ownership, so the library, server and time
  // model must outlive the manager.
  InventoryManager(IInventoryLibrary& library, Ref<craft::IBlueprintManager> blueprints,
                   IRKCommandServer& server, IRKCommandDispatcher& dispatcher, IServerTimeModel& time);

  static void BindHandlers(Handlers& on);
  void OnReConnect() override { _storage.Clear(); }

  std::shared_ptr<InventoryItem> CreateItemPreview(const InventoryItemTemplate& template_, Rarity rarity,
                                                   ItemExtra enchant, ItemExtra socket) const override;
  std::shared_ptr<InventoryItem> CreateItemPreview(std::string_view ident, Rarity rarity, ItemExtra enchant,
                                                   ItemExtra socket) const override;
  std::shared_ptr<InventoryItem> CreateItemPreview(const RKInventoryItem& record) const override;

  using IInventoryManager::GetStackFor;
  // An exact match on all four values. The same ident with another rarity, enchant or socket is a
  // different stack and isn't returned.
  Stack GetStackFor(std::string_view ident, Rarity rarity, const ItemExtra& enchant,
                    const ItemExtra& socket) const override {
    return _storage.FindStackFor(ident, rarity, enchant, socket);
  }
  Stack GetStackFor(const RKInventoryItem& record) const override;

  // This and the tag query below return the storage's own lists by reference, so later changes
  // show through them. The queries with a predicate return a list by value.
  const Stacks& stacks() const override { return _storage.GetItems(); }
  const Stacks& GetStacksFor(std::string_view tag) const override { return _storage.GetItems(tag); }
  Stacks GetStacksFor(std::string_view tag, const Predicate& predicate) const override {
    return _storage.GetItems(tag, predicate);
  }
  Stacks GetStacksFor(const Predicate& predicate) const override { return _storage.GetItems(predicate); }
  Stacks GetStacksFor(const InventoryFilter& filter) const override;

  int32_t GetItemsCount(const Predicate& predicate) const override;
  int32_t GetItemsCount(std::string_view tag, const Predicate& predicate) const override;

  Stack AddItemToInventory(const InventoryItemTemplate& template_, int32_t count, ItemSource source,
                           Rarity rarity, const ItemExtra& enchant, const ItemExtra& socket,
                           bool logChangeTime) override;
  Stack AddItemToInventory(std::string_view ident, int32_t count, ItemSource source, Rarity rarity,
                           const ItemExtra& enchant, const ItemExtra& socket, bool logChangeTime) override;
  void RemoveItemFromInventory(const InventoryItemTemplate& template_, int32_t count, ItemSource source,
                               Rarity rarity, const ItemExtra& enchant, const ItemExtra& socket) override;

  void BreakInventoryItem(const InventoryItem& item, int32_t count) override;
  void SetLock(const InventoryItem& item, bool isLocked) override;

 private:
  void SyncInventory(const RKSyncInventoryCommand& command);

  IInventoryLibrary& _library;
  Ref<craft::IBlueprintManager> _blueprints;
  IRKCommandServer& _server;
  IServerTimeModel& _time;
  // Registers its own address with the frame loop when it is built, and lives and dies with this
  // manager.
  InventoryStorage _storage;
};

}  // namespace inventory
