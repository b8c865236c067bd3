/*
 * Declares the store of the player's blueprints and the manager that changes it. Lookups read
 * straight from the store, while the changing methods go through private helpers that find a
 * blueprint, store it or raise its badge. Server syncs arrive through the command handler and the
 * event after a sync. The previews of future unlocks are a cache beside the store, rebuilt on
 * demand when a flag says that the store has changed.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/inventory/Storage.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IBlueprintLibrary;
}
namespace economy {
class IPriceService;
class PendingPurchases;
}  // namespace economy
namespace payloads {
struct RKBlueprintSyncCommand;
}

namespace craft {

// Blueprints by ident, and by the type and subtype of their products.
class BlueprintStorage final : public inventory::Storage<BlueprintItem> {
 public:
  // Returns null, without logging, if no item has exactly this ident.
  std::shared_ptr<BlueprintItem> Find(std::string_view ident) const;
  // If an item with the same ident is already stored, keeps and returns that item.
  std::shared_ptr<BlueprintItem> AddItem(const std::shared_ptr<BlueprintItem>& item);
  void RemoveItem(const std::shared_ptr<BlueprintItem>& item);
};

// Owns the player's blueprint objects through shared pointers. The services are held by reference
// and must outlive the manager.
class BlueprintManager final : public IBlueprintManager, public BaseRKCommandSubscriber {
 public:
  BlueprintManager(IBlueprintLibrary& library, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                   IServerTimeModel& time, player::IRequirementService& requirements,
                   LazyInjection<economy::IPriceService> prices);

  static void BindHandlers(Handlers& on);

  int32_t maxBpTier() const override { return _maxBpTier; }
  int32_t maxBpPurchasedTier() const override { return _maxBpPurchasedTier; }
  std::vector<int32_t> unlockedTiers() const override;

  // The defaults describe a blueprint that the player doesn't own. Unlocking, syncing and
  // upgrading pass real values and store the result themselves.
  Blueprint CreateBlueprintPreview(const BlueprintTemplate& template_, int32_t level = 1,
                                   BluePrintStatus status = BluePrintStatus::Preview, double touchTime = 0,
                                   bool favorite = false, uint32_t craftsCount = 0) override;
  Blueprint CreateBlueprintPreview(std::string_view ident, int32_t level = 1,
                                   BluePrintStatus status = BluePrintStatus::Preview, double touchTime = 0,
                                   bool favorite = false, uint32_t craftsCount = 0) override;
  // Not const, because a call may rebuild the cache.
  const OrderedMap<std::string, std::vector<BlueprintPreview>>& previewUnlockedBp() override;

  Blueprint GetUnlockedBlueprint(std::string_view ident) const override { return _storage.Find(ident); }
  // Returns the live list without copying it. Callers that may trigger a store or a sync while
  // they iterate should copy it first; the overloads below return lists of their own.
  const Blueprints& GetUnlockedBlueprints() const override { return _storage.GetItems(); }
  Blueprints GetUnlockedBlueprints(const Predicate& predicate) const override {
    return _storage.GetItems(predicate);
  }
  Blueprints GetUnlockedBlueprints(std::string_view tag, const Predicate& predicate) const override {
    return _storage.GetItems(tag, predicate);
  }
  Blueprints GetUnlockedBlueprints(const BlueprintFilter& filter) const override;

  void BlueprintUnlock(std::string_view ident, bool autoPreviewOnPurchase) override;
  void BlueprintPurchase(const BlueprintTemplate& template_, bool autoPreview,
                         Delegate<> onComplete) override;
  bool IsBlueprintCanBeUpgraded(std::string_view ident) const override;
  std::shared_ptr<PendingActionHandler<Blueprint>> UpgradeBlueprint(std::string_view ident) override;
  void SetFavorite(std::string_view blueprintIdent) override;
  void ChangeTouchTime(std::string_view blueprintIdent) override;

  void AddExperience(std::string_view id, int32_t exp) override;
  void LevelUp(std::string_view id, int32_t level) override;

 private:
  // Replaces the whole content of the storage with the server's records.
  void SyncBlueprints(const RKBlueprintSyncCommand& command);
  void OnAfterSync();

  // The way for new blueprints to enter the storage: it also updates the highest tiers and marks
  // the previews as stale.
  Blueprint Store(const Blueprint& blueprint);
  void CountTier(const BlueprintItem& blueprint);
  // Like Find, but logs an error when the player doesn't have the blueprint. The result can still
  // be null.
  Blueprint Require(std::string_view ident) const;
  void RaiseBadge(const BlueprintItem& blueprint);
  // These two fill the cache: the first from the levels of the player's blueprints, the second for
  // subtypes that are still without any entry.
  void PreviewWhatLevelsUnlock(const Blueprint& blueprint);
  void PreviewFirstOf(const std::string& subtype);

  IBlueprintLibrary& _library;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  IServerTimeModel& _time;
  player::IRequirementService& _requirements;
  LazyInjection<economy::IPriceService> _prices;
  LazyInjection<economy::PendingPurchases> _purchases;

  BlueprintStorage _storage;
  // Shared by creation, experience and level-ups, so that levels are applied to a blueprint in one
  // way.
  economy::DefaultEntityLevelProgressStrategy _levelProgress{true};
  // These only grow while the manager lives; neither a sync nor a refused purchase lowers them.
  int32_t _maxBpTier = 0, _maxBpPurchasedTier = 0;
  OrderedMap<std::string, std::vector<BlueprintPreview>> _previews;
  // Starts as true so that the first request builds the previews.
  bool _previewsAreStale = true;
};

}  // namespace craft
