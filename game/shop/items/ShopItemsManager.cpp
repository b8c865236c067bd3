/*
 * Builds the furniture catalogue and carries out placing, moving, storing and upgrading for a
 * shop. Each player action changes the local state through `_mapItemManager` and reports itself to
 * the server with a transaction, mostly without waiting for the answer. A purchase is the
 * exception: AddShopItem only pays and sends it, and AddNewMapItem puts a new record on the map.
 * Placed pieces count towards `_prestige` and `_customers`, stored ones don't, so each path that
 * places, stores or upgrades a piece must adjust these totals exactly once.
 */
#include "game/shop/items/ShopItemsManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/SchedulerConstants.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/MapTemplate.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/goals/ScenarioStaticStore.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/items/MoveToStockTrigger.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

// The catalogue is sorted by this number, lowest first: by `sort_weight`, minus 1 if the player can
// add the piece. Among equals, the one with more prestige comes first.
int64_t SortOrderOf(const ShopItemData& entry) {
  constexpr int64_t MAX_WEIGHT = 214748;
  // The cast to 64 bits comes first, so that a large weight can't overflow. With weight 5,
  // `canAdd` and prestige 30 the result is 4 * 214748 - 30 = 858962, the same as for weight 4
  // without `canAdd`. Prestige must stay below MAX_WEIGHT, or it would outweigh a whole step of
  // weight.
  return (int64_t(entry.mapItemTemplate->client.sort_weight) - entry.canAdd) * MAX_WEIGHT -
         (entry.levelData() ? entry.levelData()->prestige : 0);
}

}  // namespace

ShopItemsManager::ShopItemsManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                   IMapItemManager& items, player::IRequirementService& requirements,
                                   ISchedulerService& scheduler, MapItemStorage& storage)
    : _dispatcher(dispatcher),
      _server(server),
      _mapItemManager(items),
      _requirementService(requirements),
      _scheduler(scheduler),
      _storage(storage) {
  // Whenever the item manager raises onClear, the wrappers and totals are built again from the
  // layout's records.
  items.onClear.Add(this, &ShopItemsManager::FilledShopItemsStorage);
}

IShopBuilderManager& ShopItemsManager::shopBuilderManager() const { return *_shopBuilderManager; }
void ShopItemsManager::ChangePrestige(int32_t delta) {
  // The furniture's share and the player's own total must move together, because the next fill
  // sends only the difference from `_prestige`.
  _prestige += delta;
  _playerManager->ChangePrestige(delta);
}
void ShopItemsManager::ChangeStaticCustomerLimitModifier(int32_t delta) {
  _customers += delta;
  _playerManager->ChangeStaticCustomerLimitModifier(delta);
}

// Both values belong to the wrapper's current level, so a piece must be subtracted while it still
// has the level at which it was added.
void ShopItemsManager::CountIn(const MapItemWrapper& wrapper, int32_t sign) {
  ChangePrestige(sign * wrapper.currentLvlTemplate().prestige);
  ChangeStaticCustomerLimitModifier(sign * wrapper.currentLvlTemplate().customers_add_count);
}

MapItemWrapperPtr ShopItemsManager::Wrap(const MapItemPtr& record) const {
  MapItemWrapperPtr wrapper = MapItemWrapper::TryCreate(record, _library->TryGetValue(record->name),
                                                        shopBuilderManager().mapTemplate().size_x);
  // The price isn't part of the record, so it has to be set on each new wrapper, as
  // GenerateNewMapItem does too.
  if (wrapper) wrapper->price = _storage.GetPriceItem(wrapper->template_());
  return wrapper;
}

MapItemOnGridPtr ShopItemsManager::Furniture(const std::string& id) const {
  MapItemOnGridPtr item = _mapItemManager.GetMapItem(id);
  // An entry without a wrapper counts as missing, so callers can use `wrapper` without a check.
  if (!item || !item->wrapper) throw KeyNotFoundError("There is no furniture " + id);
  return item;
}

void ShopItemsManager::FilledShopItemsStorage() {
  std::vector<MapItemWrapperPtr> wrappers;
  int32_t prestige = 0, customers = 0;
  for (const auto& [id, record] : shopBuilderManager().mapItems()) {
    MapItemWrapperPtr wrapper = Wrap(record);
    // A record that can't be wrapped is left out of both the totals and the item manager.
    if (!wrapper) continue;
    // Stored pieces add nothing to the totals, but they are still passed on below.
    if (!wrapper->isHidden()) {
      prestige += wrapper->currentLvlTemplate().prestige;
      customers += wrapper->currentLvlTemplate().customers_add_count;
    }
    wrappers.push_back(std::move(wrapper));
  }
  // During a login, the player's own totals are already 0, so the old furniture must not be subtracted again.
  if (!_dispatcher.syncComplete()) _prestige = _customers = 0;
  // Passes on only the change since the last fill. If `_prestige` is 120 and the placed pieces now
  // give 150, the player gets 30 more; during a login `_prestige` is 0 and he gets the full 150.
  ChangePrestigeOnFill(prestige - _prestige);
  ChangeStaticCustomerLimitModifier(customers - _customers);
  // Searches the new wrappers directly, because the item manager receives them only afterwards and
  // CheckMapItemUpgradeTimer would look there.
  if (auto first = std::ranges::find_if(wrappers, &MapItemWrapper::upgInProgress); first != wrappers.end())
    RunUpgradeTimer(*first);
  _mapItemManager.InitMapItems(wrappers);
}

// ---- the catalogue

std::vector<ShopItemType> ShopItemsManager::TabTypes() const {
  return {ShopItemType::showcase, ShopItemType::bucket, ShopItemType::decor, ShopItemType::carpet};
}

std::vector<ShopItemData> ShopItemsManager::GetDictShopItems() {
  std::vector<ShopItemData> catalogue;
  for (const MapItemTemplate* template_ : _library->entries()) {
    if (template_->type == ShopItemType::counter || !CheckItem(*template_)) continue;
    ShopItemData entry = Describe(*template_);
    // A locked piece that may not be shown is dropped, unless the player has one in storage.
    if (entry.stockCount > 0 || entry.canAdd || entry.canShowLocked) catalogue.push_back(std::move(entry));
  }
  // The sort is stable, so entries with equal numbers keep the order of the library.
  std::ranges::stable_sort(catalogue, {}, SortOrderOf);
  return catalogue;
}

ShopItemData ShopItemsManager::Describe(const MapItemTemplate& template_) const {
  ShopItemData entry{.mapItemTemplate = &template_, .price = _storage.GetPriceItem(template_)};
  for (const MapItemOnGridPtr& item : _mapItemManager.GetMapItemByTag(template_.name))
    if (item->wrapper) ++(item->wrapper->isHidden() ? entry.stockCount : entry.count);
  // With nothing in storage the level stays 1, the level at which a piece is bought.
  if (MapItemOnGridPtr stored = _mapItemManager.TakeFirstHiddenMapItem(template_.name))
    entry.level = stored->wrapper->currentLvl();

  // Only level 1 has its requirements checked. If the stored piece has level 3,
  // `notPassedRRequirement` stays empty and the piece can be added.
  if (entry.level == 1 && entry.levelData())
    entry.notPassedRRequirement = _requirementService.FirstFailing(entry.levelData()->reqs);
  const MapItemClient& client = template_.client;
  // Furniture with `only_storage` 1 can be added only from storage, whatever its requirements say.
  // For other furniture, the requirements alone decide.
  entry.canAdd = client.only_storage == 1 ? entry.stockCount > 0 : !entry.notPassedRRequirement;
  const bool isForSale = !client.title.empty() && !client.req_hidden && !client.only_storage;
  // For example, a titled piece for sale whose level 1 needs a higher player level, with none in
  // storage, is shown locked. With one in storage it is listed anyway, through `stockCount`.
  entry.canShowLocked = !entry.canAdd && entry.stockCount == 0 && isForSale;

  // Several slots may accept the same kind. Each kind is kept once, in the order in which it first
  // appears.
  if (template_.type == ShopItemType::showcase)
    for (const StockSlotTemplate& slot : template_.item_slots)
      for (const auto& [key, kinds] : slot.filters)
        for (const std::string& kind : kinds)
          if (!std::ranges::count(entry.uniqSlotItems, kind)) entry.uniqSlotItems.push_back(kind);
  return entry;
}

bool ShopItemsManager::CanBuyShopItem(const MapItemWrapper& wrapper) const {
  // Tests only whether the player can pay; requirements, storage and free room play no part.
  return LazyInjection<economy::IPriceService>()->CanPay(_storage.GetPriceItem(wrapper.template_()));
}

// ---- placing

MapItemWrapperPtr ShopItemsManager::GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                                       int32_t rotation) {
  std::string salt = MapArithmetic::NewSalt(template_.name, _serverTime->GetTime());
  // A stored piece is used before a new one is made. It keeps its id and level, and by that id
  // AddShopItem later recognises that nothing has to be paid.
  if (MapItemOnGridPtr stored = _mapItemManager.TakeFirstHiddenMapItem(template_.name))
    return GenerateNewMapItem(template_, anchor, rotation, stored->id, stored->wrapper->currentLvl(), salt);
  // The new id is made from the same salt that AddShopItem sends with the purchase, so the two
  // must stay together in the wrapper.
  return GenerateNewMapItem(template_, anchor, rotation, MapArithmetic::NewItemId(template_.name, salt), 1,
                            salt);
}

MapItemWrapperPtr ShopItemsManager::GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                                       int32_t rotation, std::string mapItemId, int32_t level,
                                                       std::string salt) {
  const MapTemplate& map = shopBuilderManager().mapTemplate();
  Placement placement{map.name, MapArithmetic::VectorToTile(anchor, map.size_x), rotation, template_.layer};
  // The record and its wrapper are registered nowhere yet. Until AddShopItem is called, the piece
  // can be dropped without undoing anything.
  auto record = std::make_shared<MapItem>(std::move(mapItemId), template_.name, placement, level);
  auto wrapper = std::make_shared<MapItemWrapper>(record, template_, map.size_x);
  wrapper->price = _storage.GetPriceItem(template_);
  wrapper->salt = std::move(salt);
  return wrapper;
}

bool ShopItemsManager::AddShopItem(MapItemWrapperPtr wrapper) {
  const MapTemplate& map = shopBuilderManager().mapTemplate();
  // The tile is worked out from the wrapper's present `anchor_position`, not from the tile stored
  // when the record was made.
  int32_t anchor = MapArithmetic::VectorToTile(wrapper->anchor_position, map.size_x);
  int32_t rotation = wrapper->mapPosition.rotation;
  // A piece from storage is free and is placed at once; any other id is a purchase.
  if (_mapItemManager.AnyHiddenMapItem(wrapper->id)) {
    // Counted here because a piece from storage doesn't pass through AddNewMapItem. A purchase
    // isn't counted in this method, since its piece isn't on the map yet.
    CountIn(*wrapper, 1);
    _server.SendTransactionToServer(
        RKAddShopItemCommand{
            .map_id = map.name, .item_id = wrapper->id, .anchor_id = anchor, .rotation = rotation},
        {});
    _mapItemManager.HiddenUp(wrapper->id, anchor, rotation);
    OnNewMapItem({wrapper->id, wrapper->ident(), Placement{map.name, anchor, rotation}});
  } else {
    // Must come before the payment, so that a second call for the same piece doesn't take the
    // price twice.
    if (_purchases->isUnderWay(wrapper->id)) return false;
    auto refund = economy::PayOrWarn(_storage.GetPriceItem(wrapper->template_()));
    if (!refund) return false;
    // The refund goes along with the purchase, under the piece's id. From here on, a return value
    // of true means that the purchase was sent, not that the piece is on the map.
    _purchases->Send(wrapper->id, refund,
                     RKBuyShopItemCommand{.item_name = wrapper->ident(),
                                          .map_id = map.name,
                                          .anchor_id = anchor,
                                          .rotation = rotation,
                                          .instant_buy = true,
                                          .salt = wrapper->salt},
                     {.result = RKMapItemNewCommand::COMMAND_NAME});
  }
  // Reached only if the piece was placed or its purchase sent; after a failed payment the scenario
  // keeps its tile.
  if (goals::ScenarioStaticStore::scenarioTileId() > 0) goals::ScenarioStaticStore::RemoveScenarioTileId();
  return true;
}

void ShopItemsManager::AddNewMapItem(const MapItem& record) {
  // The wrapper shares ownership of its record, while the parameter is only borrowed, so it gets a
  // copy.
  MapItemWrapperPtr wrapper = Wrap(std::make_shared<MapItem>(record));
  if (!wrapper) return;
  if (!wrapper->isHidden()) {
    // A sync of the maps may have added the piece already.
    bool isCounted = _mapItemManager.AnyMapItem(wrapper->id);
    // A piece that the manager already had is added again without being counted twice: with
    // prestige 10, the total rises by 10 on the first call and by 0 on the second.
    if (_mapItemManager.AddMapItem(wrapper)) {
      if (!isCounted) CountIn(*wrapper, 1);
      return OnNewMapItem(record);
    }
    SendRemoval(wrapper->id);  // its place isn't free any more
    // The server has just been told to remove the piece, so it is marked as hidden here too and
    // goes to storage below instead of being lost.
    wrapper->HideMapItem();
  }
  _mapItemManager.AddToStorage(wrapper);
}

void ShopItemsManager::MoveShopItem(std::string id, int32_t anchor_id, int32_t rotation) {
  CustomLog::LogDebug(Format("{0} {1}", id, anchor_id));
  MapItemWrapperPtr wrapper = Furniture(id)->wrapper;
  _mapItemManager.MoveMapItem(id, anchor_id, rotation);
  // MoveMapItem returns nothing, so success is read from the wrapper: if the requested placement
  // still differs from its own, the piece didn't move and the server must not hear of it.
  if (wrapper->IsPlacementChange(anchor_id, rotation)) return;  // there was no room
  _server.SendTransactionToServer(RKMoveShopItemCommand{.map_id = shopBuilderManager().mapTemplate().name,
                                                        .item_id = id,
                                                        .anchor_id = anchor_id,
                                                        .rotation = rotation},
                                  {});
  OnMoveShopItem(wrapper->mapItem());
}

bool ShopItemsManager::RemoveShopItem(std::string id) {
  MapItemOnGridPtr item = Furniture(id);
  // A piece that is already stored counts as success, but no trigger or transaction is sent and
  // the totals stay as they are.
  if (item->wrapper->isHidden()) return true;
  _dispatcher.DispatchCommand(MoveToStockTrigger{.mapItem = item->wrapper});
  CountIn(*item->wrapper, -1);  // before ChangeLevel: the totals contain the old level's values
  // If the upgrade time is over but the new level isn't applied yet, storing the piece also
  // completes the upgrade. From prestige 10 to 15, the total loses 10 here, and AddShopItem adds
  // 15 when the piece is placed again.
  bool isUpgraded = item->wrapper->upgComplete() && item->wrapper->nextLvlTemplate();
  if (isUpgraded) {
    // The completion is sent before the removal, so the server upgrades the piece while it still
    // stands on the map.
    _server.SendTransactionToServer(RKUpgradeCompleteShopItemCommand{.item_id = id},
                                    {.ifRefused = IfRefused::connectAnew});
    _scheduler.ForceKillTimer(SchedulerConstants::GetRunTimerName(id));
  }
  SendRemoval(id);
  _mapItemManager.HideMapItem(id);
  if (isUpgraded) {
    item->ChangeLevel(true);
    item->wrapper->CompleteLvlUpdate();
    _dispatcher.DispatchCommand(MapItemLevelChangedTrigger{.mapItem = item->wrapper});
  }
  OnRemoveShopItem(id);
  return true;
}

// Only informs the server. The callers hide the piece themselves.
void ShopItemsManager::SendRemoval(const std::string& id) {
  _server.SendTransactionToServer(
      RKRemoveShopItemCommand{.map_id = shopBuilderManager().mapTemplate().name, .item_id = id}, {});
}

// ---- upgrades

void ShopItemsManager::UpgradeShopItem(std::string id, bool isHardUpgrade) {
  MapItemWrapperPtr wrapper = Furniture(id)->wrapper;
  const MapItemLevel* next = wrapper->nextLvlTemplate();
  // Leaves before the payment, so a piece at its highest level costs nothing.
  if (!next) return CustomLog::LogError(id + " has no further level");
  // From here on the price is taken and the local change follows without waiting for the server.
  // That is why a refusal makes the game connect anew.
  if (!economy::PayOrWarn(isHardUpgrade ? next->instant_upgrade_price : next->upgrade_price)) return;
  if (isHardUpgrade)
    _server.SendTransactionToServer(RKUpgradeInstantShopItemCommand{.item_id = id},
                                    {.ifRefused = IfRefused::connectAnew});
  else
    _server.SendTransactionToServer(RKUpgradeRequestShopItemCommand{.item_id = id},
                                    {.ifRefused = IfRefused::connectAnew});
  _mapItemManager.UpgradeMapItemChange(id, _serverTime->GetTime(), isHardUpgrade);
  // A hard upgrade is finished at once and needs no timer.
  if (!isHardUpgrade) CheckMapItemUpgradeTimer();
  _mapItemManager.FireEventUpgradeChange(wrapper, isHardUpgrade);
}

void ShopItemsManager::UpgradeMapItemSkip(std::string id, const PriceContainer& price) {
  MapItemWrapperPtr wrapper = Furniture(id)->wrapper;
  if (!economy::PayOrShowError(price)) return;
  RKUpgradeSkipShopItemCommand command{.item_id = id};
  command.AddPrice(price);
  _server.SendTransactionToServer(std::move(command), {.ifRefused = IfRefused::connectAnew});
  // The true marks the upgrade as finished, as for a hard upgrade.
  _mapItemManager.UpgradeMapItemChange(id, _serverTime->GetTime(), true);
  // Looks for another piece that is still being upgraded. The timer of the skipped piece isn't
  // stopped here; its callback finds no upgrade in progress and does nothing.
  CheckMapItemUpgradeTimer();
  _mapItemManager.FireEventUpgradeChange(wrapper, true);
  DeleteHelpRequest(id);
}

bool ShopItemsManager::CompleteUpgradeShopItem(std::string id) {
  // If the manager refuses, nothing is sent, and the timer and the help request stay. The totals
  // aren't changed here but in UpdateShopItemAfterComplete.
  if (!_mapItemManager.TryUpgradeMapItem(id)) return false;
  _server.SendTransactionToServer(RKUpgradeCompleteShopItemCommand{.item_id = id},
                                  {.ifRefused = IfRefused::connectAnew});
  _scheduler.ForceKillTimer(SchedulerConstants::GetRunTimerName(id));
  DeleteHelpRequest(id);
  return true;
}

void ShopItemsManager::UpdateShopItemAfterComplete(std::string id) {
  MapItemOnGridPtr item = _mapItemManager.GetMapItem(id);
  // Must be read before the upgrade is completed. It points to the level's data, so it still shows
  // the old level afterwards, and comparing the addresses tells whether the level has changed.
  const MapItemLevel* from = item && item->wrapper ? &item->wrapper->currentLvlTemplate() : nullptr;
  _mapItemManager.UpgradeMapItemComplete(id);
  if (!from || from == &item->wrapper->currentLvlTemplate()) return;

  const MapItemLevel& to = item->wrapper->currentLvlTemplate();
  // Only the difference is added, since the old level is already in the totals: from prestige 10
  // to 15, that is 5.
  ChangePrestige(to.prestige - from->prestige);
  ChangeStaticCustomerLimitModifier(to.customers_add_count - from->customers_add_count);
}

void ShopItemsManager::DeleteHelpRequest(const std::string& id) {
  // The guild service may be absent, and then there is nothing to delete.
  if (_guildHelp) _guildHelp->TryDeleteHelpRequest(id);
}

void ShopItemsManager::CheckMapItemUpgradeTimer() {
  for (const MapItemOnGridPtr& item : _mapItemManager.GetActiveShopItems())
    if (item->wrapper->upgInProgress()) return RunUpgradeTimer(item->wrapper);
}

void ShopItemsManager::RunUpgradeTimer(const MapItemWrapperPtr& wrapper) {
  // The start time is read without a check, so call this only for a piece whose upgrade is in
  // progress.
  double start = *wrapper->upgStartTime(), end = start + wrapper->upgDuration();
  // With start 1000 and duration 600 the end is 1600. At 1600 or later the upgrade ends right
  // here, without a timer or an event; at 1300 a timer is registered.
  if (end <= _serverTime->GetTime()) return wrapper->UpgradeEnd();
  // The callback holds the wrapper itself, so the piece stays alive as long as the timer does.
  auto finish = [this, wrapper](const std::string&) {
    if (!wrapper->upgInProgress()) return;  // the player has paid to finish it at once
    wrapper->UpgradeEnd();
    _mapItemManager.FireEventUpgradeChange(wrapper, false);
  };
  std::string name = SchedulerConstants::GetRunTimerName(wrapper->id);
  // This may run again for a piece that already has a timer, for instance after a new fill, so the
  // old one is removed first.
  _scheduler.ForceKillTimer(name);
  _scheduler.Register(name, end, start, {this, finish});
}

void ShopItemsManager::UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command) {
  if (!_mapItemManager.SetUpgradeStartTime(command.map_item_id, command.start_time))
    return CustomLog::LogError("Failed to update duration for Map item with id " + command.map_item_id);
  // There may be no timer, for example when the upgrade has already ended; then only the stored
  // start time changes.
  if (auto timer = _scheduler.TryGetTimer(SchedulerConstants::GetRunTimerName(command.map_item_id)))
    timer->UpdateStartTime(command.start_time);
}

}  // namespace shop
