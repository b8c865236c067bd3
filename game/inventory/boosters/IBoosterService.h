#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/data/DealType.h"
#include "game/inventory/boosters/BoosterHandle.h"
#include "game/inventory/boosters/LootboxViewModel.h"
#include "game/inventory/misc/IMiscItemsManager.h"

namespace inventory {

// Loot boxes and their keys. The server decides what is in a box.
class IBoosterService {
 public:
  using Stack = IMiscItemsManager::Stack;
  using Stacks = IMiscItemsManager::Stacks;

  virtual ~IBoosterService() = default;

  TavrekEventWrapper<> onBoosterUpdated;  // the count of a box or a key has changed

  virtual const Stacks& boosters() const = 0;
  virtual const Stacks& keys() const = 0;
  // The player's stack of this box or key. Null if he has none, or if `ident` is something else.
  virtual Stack GetItem(std::string_view ident) const = 0;

  // The kinds of keys that the player has for the box, in the order in which they would be used.
  virtual std::vector<std::string> GetPossibleKeysForBooster(std::string_view booster) const = 0;
  // How many keys for the box the player has, of all kinds.
  virtual int32_t GetPossibleKeyCount(std::string_view booster) const = 0;

  virtual std::vector<const MiscItemTemplate*> GetAllBoostersInGame() const = 0;
  // All kinds of boxes: first those that the player has, then those for which he has a key, then by price.
  virtual std::vector<LootboxViewModel> GetAllBoosters() const = 0;
  virtual std::vector<LootboxViewModel> GetBoosters() const = 0;  // only boxes that the player has

  // Opens a box: for hard currency with `deal_hard`, otherwise with a key. When the handle reports the
  // rewards, the player already has them. Opening fails if the player has no such box or can't pay, if the
  // server refuses, and at a reconnect.
  virtual std::shared_ptr<BoosterHandle> OpenBooster(std::string_view booster, DealType dealType) = 0;

  // Boxes and keys that the player has bought or won, but that no window has shown him yet.
  virtual const std::vector<MiscStack>& newBoostersAndKeys() const = 0;
  virtual void ClearAllNewBoostersAndKeys() = 0;
  virtual void AddTestLootBoxesToPending() = 0;  // for developers
};

}  // namespace inventory
