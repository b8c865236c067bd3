/*
 * Gives the city's screens copies of the buildings, which may lag behind the real ones.
 * OnSyncReady makes a new set of copies, and later SyncTownViewModelsCommand, or an investment
 * that fills a copy's progress, brings them up to date. When a real building changes its level in
 * between, the change is stored at once as a notification and stays on the device until it is
 * claimed. Levels saved earlier are compared with the real ones in OnSyncReady, so changes that
 * happened while the player was away are reported too.
 */
#include "game/town/viewmodels/TownBuildingViewModelsService.h"

#include "core/application/IApplicationStatusService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/utils/PreferredRecords.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "libs/logging/CustomLog.h"

namespace town {

namespace {

// These keys must not change, because devices have saved data under them.
constexpr std::string_view SAVE_LEVELS_KEY = "OufhRwfekkktOdcbVennjbPkcrzna_BDOH_FHH_mnuf";
constexpr std::string_view NotificationsKey = "PcksFmfyakyrOknqzeyilwrhbStuwjCvegqok_jkthntb_zdkdj292";

}  // namespace

TownBuildingNotificationsLocalStorage::TownBuildingNotificationsLocalStorage()
    : _storageData(ReadPreferred<Data>(NotificationsKey)) {}

// Saves the whole map with each change, so a notification doesn't have to wait for the next
// SaveLevels.
void TownBuildingNotificationsLocalStorage::AddOrUpdateData(std::string ident, LocalStorageData data) {
  _storageData.Set(std::move(ident), std::move(data));
  SavePreferred(NotificationsKey, _storageData);
}

bool TownBuildingNotificationsLocalStorage::Remove(std::string_view ident) {
  // For an unknown ident nothing has changed, so nothing is saved.
  if (!_storageData.Remove(ident)) return false;
  SavePreferred(NotificationsKey, _storageData);
  return true;
}

TownBuildingViewModelsService::TownBuildingViewModelsService(
    ITownBuildingsService& buildings, IRKCommandDispatcher& dispatcher,
    IApplicationStatusService& application, Ref<towndefence::ITownDefenceMetaManager> townDefence)
    : _buildings(buildings),
      _dispatcher(dispatcher),
      _buildingsSavedLevels(ReadPreferred<OrderedMap<std::string, int32_t>>(SAVE_LEVELS_KEY)) {
  using Self = TownBuildingViewModelsService;
  constexpr auto Persistent = TavrekEventListenerStrategy::Persistent;
  buildings.buildingDiscountData().onUpdated.AddListener(this, &Self::ApplyDiscount, Persistent);
  buildings.buildingLevelUp.Add(this, &Self::OnRealLevelChanged);
  buildings.buildingLevelDown.Add(this, &Self::OnRealLevelChanged);
  // The siege's manager may be null. Then the view models just don't hear of its effects.
  if (townDefence) townDefence->onResultNodeChanged.AddListener(this, &Self::OnResultNodeChanged, Persistent);
  application.OnApplicationSaveTempDataEvent.Add(this, &Self::SaveLevels);
  dispatcher.onSyncReady.Add(this, &Self::OnSyncReady);
  dispatcher.AddHandler(this, &Self::OnSyncViewModels);
  // If the sync was complete before this service was created, its event may have passed already.
  // Without this call, the map of view models would stay empty until the next sync.
  if (dispatcher.syncComplete()) OnSyncReady();
}

std::shared_ptr<TownBuildingViewModel> TownBuildingViewModelsService::GetBuildingViewModel(
    const std::string& ident) const {
  if (const auto* viewModel = _viewModels.Find(ident)) return *viewModel;
  CustomLog::Log("unexpected building ident:: " + ident);
  return nullptr;
}

InvestResult TownBuildingViewModelsService::Invest(std::string ident, int32_t countToInvest,
                                                   DealType dealType) {
  // The real service decides first, so a failed investment leaves the view model's progress
  // untouched. Once it is accepted, the answer is Completed even if there is no view model to
  // update.
  if (_buildings.Invest(ident, countToInvest, dealType) == InvestResult::Failed) return InvestResult::Failed;
  if (std::shared_ptr<TownBuildingViewModel> viewModel = GetBuildingViewModel(ident)) {
    viewModel->UpdateInvestProgressInternal(countToInvest);
    // With 8 of 10 investments in the view model, 2 more make it ready, and then all view models
    // are synced, not only this one.
    if (viewModel->IsReadyToLevelUp()) SyncViewModelsWithTownService(true);
  }
  return InvestResult::Completed;
}

// ---- updating the view models

void TownBuildingViewModelsService::OnSyncReady() {
  // Starts from an empty map, so buildings that the town no longer has don't keep a view model.
  _viewModels.Clear();
  for (const Ref<ITownBuilding>& building : _buildings.GetBuildings()) {
    const std::string& ident = building->ident();
    _viewModels.Set(ident, std::make_shared<TownBuildingViewModel>(building->ShallowCopy()));
    // A saved level of 3 and a real level of 5 give a notification from 3 to 5. A building without
    // a saved level gives none.
    if (const int32_t* saved = _buildingsSavedLevels.Find(ident))
      RegisterNotification(ident, *saved, building->level());
  }
  // New view models start without a discount, and onUpdated reports only later changes, so the
  // current discount is applied here.
  ApplyDiscount(_buildings.buildingDiscountData());
  if (_viewModels.Contains(ITownBuilding::BOOT_CAMP_NAME))
    _dispatcher.DispatchCommand(UpdateNotificationCommand{
        .pattern = NotificationHelper::GetNameForBuilding(ITownBuilding::BOOT_CAMP_NAME),
        .checkFunc = GameNotificationCheckFunc::Building});
}

void TownBuildingViewModelsService::OnSyncViewModels(const SyncTownViewModelsCommand& command) {
  SyncViewModelsWithTownService(command.registerNotifications);
}

void TownBuildingViewModelsService::SyncViewModelsWithTownService(bool registerNotifications) {
  // Loops over a copy of the map, because listeners of the events below could lead to OnSyncReady,
  // which clears the original.
  for (const auto& [ident, viewModel] : ViewModels(_viewModels)) {
    Ref<ITownBuilding> building = _buildings.TryGetBuilding(ident);
    if (!building) continue;
    // Both levels must be read before the next line replaces the copy. Afterwards they would be
    // equal and the change would be lost.
    const int32_t from = viewModel->townBuilding()->level(), to = building->level();
    viewModel->UpdateModelInternal(building->ShallowCopy());
    if (from == to) continue;
    if (registerNotifications) RegisterNotification(ident, from, to);
    onChangeLevel.Raise(ident, from, to);
  }
}

void TownBuildingViewModelsService::ApplyDiscount(const guild::GuildTargetBuildingDiscountData& discount) {
  for (const auto& [ident, viewModel] : ViewModels(_viewModels))
    viewModel->SetDiscount(discount.PercentFor(ident));
}

void TownBuildingViewModelsService::OnResultNodeChanged(const std::string& buildingIdent) {
  // A key without a view model, such as "all_win", is ignored.
  if (const auto* viewModel = _viewModels.Find(buildingIdent)) (*viewModel)->Repair();
}

// ---- new levels that the player hasn't seen

void TownBuildingViewModelsService::OnRealLevelChanged(const std::string& ident, int32_t newLevel) {
  // Counts from the level in the view model, not from the last real level. If the view model has
  // level 2 and the building rises to 3 and then to 4, the stored change ends up as 2 to 4.
  if (const auto* viewModel = _viewModels.Find(ident))
    RegisterNotification(ident, (*viewModel)->townBuilding()->level(), newLevel);
}

void TownBuildingViewModelsService::RegisterNotification(const std::string& ident, int32_t fromLevel,
                                                         int32_t toLevel) {
  if (fromLevel != toLevel) _notifications.AddOrUpdateData(ident, {ident, fromLevel, toLevel});
}

// Takes the ident by value, because a caller may pass the text from the stored entry itself, which
// Remove destroys.
void TownBuildingViewModelsService::ClaimChangeLevelNotification(std::string notificationDataIdent) {
  _notifications.Remove(notificationDataIdent);
  // Remembers the level. Otherwise OnSyncReady would report it again after a reconnect.
  if (Ref<ITownBuilding> building = _buildings.TryGetBuilding(notificationDataIdent))
    _buildingsSavedLevels.Set(notificationDataIdent, building->level());
}

// Also saves levels whose notification is still unclaimed. The notification isn't lost, as it has
// its own storage.
void TownBuildingViewModelsService::SaveLevels() {
  for (const Ref<ITownBuilding>& building : _buildings.GetBuildings())
    _buildingsSavedLevels.Set(building->ident(), building->level());
  SavePreferred(SAVE_LEVELS_KEY, _buildingsSavedLevels);
}

}  // namespace town
