/*
 * Declares the loot box service, which joins the player's item stacks, the item data, prices and
 * rewards behind IBoosterService. Requests leave through OpenBooster, and the server's answers
 * come back through the command handler.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/inventory/boosters/IBoosterService.h"

namespace data {
class IMiscItemsLibrary;
}
namespace economy {
class IPriceService;
class IRewardService;
class PendingPurchases;
}  // namespace economy
namespace payloads {
struct RKBoosterOpenedCommand;
}

namespace inventory {

// Holds only two things itself: the list of new items and the handles still waiting for an answer.
// Counts of boxes and keys are read from the item manager on each call, so there is no second copy
// to keep in step.
class BoosterService final : public IBoosterService, public BaseRKCommandSubscriber {
 public:
  BoosterService(IMiscItemsManager& miscItems, IMiscItemsLibrary& library, economy::IPriceService& prices,
                 economy::PendingPurchases& purchases, economy::IRewardService& rewards);

  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  const Stacks& boosters() const override { return _miscItems.GetItemsStacksByType(MiscType::booster); }
  const Stacks& keys() const override { return _miscItems.GetItemsStacksByType(MiscType::booster_key); }
  Stack GetItem(std::string_view ident) const override;
  std::vector<std::string> GetPossibleKeysForBooster(std::string_view booster) const override;
  int32_t GetPossibleKeyCount(std::string_view booster) const override;
  std::vector<const MiscItemTemplate*> GetAllBoostersInGame() const override;
  std::vector<LootboxViewModel> GetAllBoosters() const override;
  std::vector<LootboxViewModel> GetBoosters() const override;

  std::shared_ptr<BoosterHandle> OpenBooster(std::string_view booster, DealType dealType) override;

  const std::vector<MiscStack>& newBoostersAndKeys() const override { return _newBoostersAndKeys; }
  void ClearAllNewBoostersAndKeys() override { _newBoostersAndKeys.clear(); }
  void AddTestLootBoxesToPending() override;

 private:
  void OnBoosterOpened(const RKBoosterOpenedCommand& command);
  void OnMiscItemCountChanged(const Stack& stack, int32_t count, ItemSource source);

  // The service owns none of these five objects, so they must outlive it.
  IMiscItemsManager& _miscItems;
  IMiscItemsLibrary& _library;
  economy::IPriceService& _prices;
  economy::PendingPurchases& _purchases;
  economy::IRewardService& _rewards;
  // Has at most one entry per ident, and entries that fall to 0 are removed.
  std::vector<MiscStack> _newBoostersAndKeys;
  // A handle leaves the list at the reply, the rollback or the reconnect, whichever comes first.
  std::vector<std::shared_ptr<BoosterHandle>> _pendingHandles;  // the oldest first
};

}  // namespace inventory
