/*
 * Declares the device's store of unseen level changes and the service that owns it along with the
 * view models. The store saves itself with each change, whereas the saved levels reach the device
 * only through SaveLevels. Most private methods are listeners that the constructor attaches to the
 * buildings, the siege, the application and the dispatcher.
 */
#pragma once

#include "game/town/viewmodels/ITownBuildingViewModelsService.h"

namespace commands {
class IRKCommandDispatcher;
}  // namespace commands
namespace core {
class IApplicationStatusService;
}  // namespace core
namespace towndefence {
class ITownDefenceMetaManager;
}  // namespace towndefence

namespace town {

// The changes of level that the player hasn't seen, stored on the device.
class TownBuildingNotificationsLocalStorage {
 public:
  using Data = ITownBuildingViewModelsService::Notifications;
  TownBuildingNotificationsLocalStorage();

  const Data& storageData() const { return _storageData; }
  void AddOrUpdateData(std::string ident, LocalStorageData data);
  // Returns false if there was no entry for the ident.
  bool Remove(std::string_view ident);

 private:
  Data _storageData;
};

class TownBuildingViewModelsService final : public ITownBuildingViewModelsService, public Tracked {
 public:
  TownBuildingViewModelsService(ITownBuildingsService& buildings, IRKCommandDispatcher& dispatcher,
                                IApplicationStatusService& application,
                                Ref<towndefence::ITownDefenceMetaManager> townDefence);

  std::shared_ptr<TownBuildingViewModel> GetBuildingViewModel(const std::string& ident) const override;
  InvestResult Invest(std::string ident, int32_t countToInvest, DealType dealType) override;
  // Returns the live map, so claiming a notification removes its entry from it. Loop over a copy
  // when claiming inside the loop.
  const Notifications& notClaimedNotifications() const override { return _notifications.storageData(); }
  void ClaimChangeLevelNotification(std::string notificationDataIdent) override;

 private:
  using ViewModels = OrderedMap<std::string, std::shared_ptr<TownBuildingViewModel>>;

  void OnSyncReady();
  void OnSyncViewModels(const SyncTownViewModelsCommand& command);
  // With false, the view models are still renewed and onChangeLevel is still raised, but this
  // method stores no notification.
  void SyncViewModelsWithTownService(bool registerNotifications);
  void OnRealLevelChanged(const std::string& ident, int32_t newLevel);
  void RegisterNotification(const std::string& ident, int32_t fromLevel, int32_t toLevel);
  void ApplyDiscount(const guild::GuildTargetBuildingDiscountData& discount);
  void OnResultNodeChanged(const std::string& buildingIdent);
  void SaveLevels();

  ITownBuildingsService& _buildings;
  IRKCommandDispatcher& _dispatcher;
  TownBuildingNotificationsLocalStorage _notifications;
  // Each building's level at the last SaveLevels, or when the player last saw a new level.
  OrderedMap<std::string, int32_t> _buildingsSavedLevels;
  // Screens may share these pointers. A view model that has been replaced lives on while somebody
  // holds it, but gets no more updates.
  ViewModels _viewModels;
};

}  // namespace town
