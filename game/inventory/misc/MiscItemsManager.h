/*
 * Holds misc items in a storage with two tags per stack, its ident and its type's name, and wraps
 * it in a manager that raises events. Queries read the storage directly, while additions and
 * removals go through Tell so that listeners hear of them. Templates come from the library, which
 * the manager doesn't own.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/inventory/StackStorage.h"
#include "game/inventory/misc/IMiscItemsManager.h"

namespace data {
class IMiscItemsLibrary;
}
namespace payloads {
struct RKSyncMiscItemsCommand;
}

namespace inventory {

// Misc items by ident, and by the name of their MiscType.
class MiscItemStorage final : public StackStorage<const MiscItemTemplate> {
 public:
  Stack Find(std::string_view ident) const;
  Stack AddItem(const MiscItemTemplate& template_, int32_t count);
  Stack RemoveItems(const MiscItemTemplate& template_, int32_t count);  // null if there is no such stack
};

class MiscItemsManager final : public IMiscItemsManager, public BaseRKCommandSubscriber {
 public:
  explicit MiscItemsManager(IMiscItemsLibrary& library) : _library(library) {}

  static void BindHandlers(Handlers& on);
  // Empties the storage without calling Tell, so listeners get no onChangeItems for the items that
  // vanish.
  void OnReConnect() override { _storage.Clear(); }

  const Stacks& items() const override { return _storage.GetItems(); }
  const Stacks& GetItemsStacksByType(MiscType miscType) const override {
    // Must be the same name that AddItem and RemoveItems pass as a tag, or the list for the type
    // wouldn't match the stacks.
    return _storage.GetItems(std::string_view(NameOf(miscType)));
  }
  Stack GetItemStack(std::string_view ident) const override { return _storage.Find(ident); }

  Stack AddItems(std::string_view ident, int32_t count, ItemSource itemSource) override;
  Stack AddItems(const MiscItemTemplate& template_, int32_t count, ItemSource itemSource) override;
  Stack RemoveItems(const MiscItemTemplate& template_, int32_t count, ItemSource itemSource) override;

 private:
  void SyncMiscItems(const RKSyncMiscItemsCommand& sync);
  // Raises the event and hands the stack back, so that callers can return its result directly.
  Stack Tell(Stack stack, int32_t change, ItemSource itemSource);

  IMiscItemsLibrary& _library;
  MiscItemStorage _storage;
};

}  // namespace inventory
