/*
 * Keeps track of the arcade machines in the shop, which of them are free and which hold rewards
 * for the player. The lists are filled from the events of the map item manager and emptied on a
 * reconnect. Interact puts rewards into a machine's stash; DropReward, or moving the machine to
 * stock, pays them out through HandOut. The stash belongs to the map item, so _rewardedArcades has
 * to be updated together with it, and arcadeMachineStateChanged tells listeners about the change.
 */
#include "game/customers/interactions/ArcadeManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/items/MoveToStockTrigger.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

bool IsArcade(const shop::MapItemWrapper& item) {
  return item.template_().custom_interaction == CustomInteractionType::arcade;
}

}  // namespace

ArcadeManager::ArcadeManager(IRKCommandDispatcher& dispatcher, shop::IMapItemManager& mapItems,
                             economy::IRewardService& rewards, IRKCommandServer& server)
    : _dispatcher(dispatcher), _mapItems(mapItems), _rewards(rewards), _server(server) {
  mapItems.onInitMapItems.Add(this, &ArcadeManager::OnInitMapItems);
  mapItems.onAddMapItem.Add(this, &ArcadeManager::OnAddMapItem);
}

void ArcadeManager::BindHandlers(Handlers& on) { on(&ArcadeManager::OnMoveToStock); }

// ---- the list of arcades

void ArcadeManager::OnReConnect() {
  _arcadesOnMap.clear();
  _freeArcades.clear();
  _rewardedArcades.clear();
}

void ArcadeManager::OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& items) {
  // Empties the lists first, because this event brings the whole set of items again and old ids
  // would otherwise remain.
  OnReConnect();
  for (const shop::MapItemWrapperPtr& item : items) OnAddMapItem(item);
}

void ArcadeManager::OnAddMapItem(const shop::MapItemWrapperPtr& item) {
  // Hidden items are skipped, and an id that is already listed isn't added twice.
  if (!IsArcade(*item) || item->isHidden() || std::ranges::count(_arcadesOnMap, item->id)) return;
  _arcadesOnMap.push_back(item->id);
  _freeArcades.push_back(item->id);
  // A stash can already be filled when the machine appears, for example after a reconnect.
  // Listeners then have to be told as if it had just been used.
  if (item->rewardStash().empty()) return;
  _rewardedArcades.insert(item->id);
  arcadeMachineStateChanged.Raise(item->id, true);
}

// Takes the rewards now: the server must get this request while the arcade is still in the shop.
void ArcadeManager::OnMoveToStock(const shop::MoveToStockTrigger& trigger) {
  const shop::MapItemWrapperPtr& item = trigger.mapItem;
  if (!IsArcade(*item)) return;
  // Leaves both lists before the rewards are paid out, so listeners no longer find the machine
  // among the free ones. An unknown id is logged and nothing is paid.
  if (!std::erase(_arcadesOnMap, item->id)) return CustomLog::LogError("unknown arcade machine " + item->id);
  std::erase(_freeArcades, item->id);
  if (!item->rewardStash().empty()) HandOut(*item);
}

// Ids without an item on the map are left out, so the result can be shorter than `ids`.
shop::MapItemList ArcadeManager::ItemsOf(const Ids& ids) const {
  shop::MapItemList items;
  for (const std::string& id : ids)
    if (shop::MapItemOnGridPtr item = _mapItems.GetMapItem(id)) items.push_back(std::move(item));
  return items;
}

shop::MapItemWrapperPtr ArcadeManager::Find(const std::string& id) const {
  shop::MapItemOnGridPtr item = _mapItems.GetMapItem(id);
  return item ? item->wrapper : nullptr;
}

// ---- use by gamblers

bool ArcadeManager::IsFree(const std::string& id) const { return std::ranges::count(_freeArcades, id) > 0; }

void ArcadeManager::Release(const std::string& id) {
  // A machine that was moved to stock while in use must not become free again, and one that is
  // already free must not be listed twice.
  if (std::ranges::count(_arcadesOnMap, id) && !IsFree(id)) _freeArcades.push_back(id);
}

// Also true if the machine is missing or its level has no arcade data, so Interact can read the
// data without further checks. With a limit of 3, counts of 0 to 2 leave room and 3 doesn't.
bool ArcadeManager::RewardReachedLimit(const std::string& id) const {
  shop::MapItemWrapperPtr arcade = Find(id);
  if (!arcade) return true;
  const auto& interaction = arcade->currentLvlTemplate().player_interaction;
  return !interaction || !interaction->arcadeData || arcade->rewardsCount() >= interaction->limit;
}

void ArcadeManager::Interact(const std::string& id) {
  if (RewardReachedLimit(id)) return CustomLog::LogWarning("arcade " + id + " reached rewards limit");
  shop::MapItemWrapperPtr arcade = Find(id);
  arcade->AddRewardStash(arcade->currentLvlTemplate().player_interaction->arcadeData->rewards);
  _rewardedArcades.insert(id);
  arcadeMachineStateChanged.Raise(id, true);
}

// ---- rewards for the player

void ArcadeManager::DropReward(const Vector3& from, const std::string& id) {
  shop::MapItemWrapperPtr arcade = IsContainsReward(id) ? Find(id) : nullptr;
  if (!arcade) return CustomLog::LogError("ArcadeManager.DropReward: unknown mapId " + id);
  // The animation shows just the first reward, but HandOut pays the whole stash. It has to be sent
  // before HandOut, which empties the stash.
  if (const std::vector<Reward>& stash = arcade->rewardStash(); stash.empty())
    CustomLog::LogError("ArcadeManager.DropReward: " + id + " reward is empty");
  else
    _dispatcher.DispatchCommand(ScreenConsumeAnimationCommand{.wPosition = from,
                                                              .icon = stash.front().item,
                                                              .iconPath = "Content/MainResources/{0}",
                                                              .count = stash.front().count});
  // Runs for an empty stash too, which removes the id from _rewardedArcades.
  HandOut(*arcade);
}

void ArcadeManager::HandOut(shop::MapItemWrapper& arcade) {
  // A copy, because the stash is cleared before the rewards are handled.
  std::vector<Reward> stash = arcade.rewardStash();
  _rewardedArcades.erase(arcade.id);
  arcade.ClearRewardStash();
  _rewards.HandleReward(stash);
  arcadeMachineStateChanged.Raise(arcade.id, false);
  // The player already has the rewards when this is sent. The command names just the machine, and
  // a refusal leads to a new connection.
  _server.SendTransactionToServer(RKInteractShopItemCommand{.map_item_id = arcade.id},
                                  {.ifRefused = IfRefused::connectAnew});
}

}  // namespace customers
