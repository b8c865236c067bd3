/*
 * Lists the player's loot boxes and keys, opens boxes and keeps track of newly gained ones.
 * OpenBooster takes the box and its price at once, puts a handle on the waiting list and sends a
 * request. The server's reply hands out the rewards and settles the oldest handle waiting for that
 * kind of box, while a refusal gives the box and the payment back. Item changes arrive separately
 * through the item manager's event and keep the list of new items up to date.
 */
#include "game/inventory/boosters/BoosterService.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/inventory/boosters/RewardTagHelper.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {

BoosterService::BoosterService(IMiscItemsManager& miscItems, IMiscItemsLibrary& library,
                               economy::IPriceService& prices, economy::PendingPurchases& purchases,
                               economy::IRewardService& rewards)
    : _miscItems(miscItems), _library(library), _prices(prices), _purchases(purchases), _rewards(rewards) {
  miscItems.onChangeItems.Add(this, &BoosterService::OnMiscItemCountChanged);
}

void BoosterService::BindHandlers(Handlers& on) {
  on(&BoosterService::OnBoosterOpened, CreateInIoC<IBoosterService>);
}

void BoosterService::OnReConnect() {
  _newBoostersAndKeys.clear();
  // The list is emptied first, so a callback that opens another box adds to a fresh list and not
  // to the one being walked. An undo that comes later no longer finds its handle and so doesn't
  // report a second time.
  for (const auto& handle : std::exchange(_pendingHandles, {}))
    CatchAndLog("the callback of a loot box", [&] { handle->SetResult(false); });
}

// ---- the player's boxes and keys

IBoosterService::Stack BoosterService::GetItem(std::string_view ident) const {
  Stack stack = _miscItems.GetItemStack(ident);
  return stack && stack->item->type != MiscType::consumable ? stack : nullptr;
}

std::vector<std::string> BoosterService::GetPossibleKeysForBooster(std::string_view booster) const {
  std::vector<std::string> held;
  // An unknown box, or one without booster data, gives an empty list. The order of the keys in the
  // template is kept, and OpenBooster spends the first one.
  if (const MiscItemTemplate* template_ = _library[booster]; template_ && template_->boosterExtra)
    for (const std::string& key : template_->boosterExtra->keys)
      if (Stack stack = GetItem(key); stack && stack->item->type == MiscType::booster_key && stack->count > 0)
        held.push_back(key);
  return held;
}

int32_t BoosterService::GetPossibleKeyCount(std::string_view booster) const {
  int32_t count = 0;
  for (const std::string& key : GetPossibleKeysForBooster(booster)) count += _miscItems.GetCount(key);
  return count;
}

std::vector<const MiscItemTemplate*> BoosterService::GetAllBoostersInGame() const {
  std::vector<const MiscItemTemplate*> all = _library.entries();
  std::erase_if(all, [](const MiscItemTemplate* item) { return item->type != MiscType::booster; });
  return all;
}

std::vector<LootboxViewModel> BoosterService::GetAllBoosters() const {
  std::vector<LootboxViewModel> boxes;
  for (const MiscItemTemplate* box : GetAllBoostersInGame())
    boxes.push_back({box, _miscItems.GetCount(box->ident), GetPossibleKeyCount(box->ident)});
  // Sorts in descending order. A box held once, with no key and a price of 50, gives (true, false,
  // 50) and comes before an unowned box with a key and a price of 900, which gives (false, true,
  // 900).
  std::ranges::stable_sort(boxes, std::greater(), [](const LootboxViewModel& box) {
    return std::tuple(box.boxCount > 0, box.keyCount > 0, box.hardPrice());
  });
  return boxes;
}

std::vector<LootboxViewModel> BoosterService::GetBoosters() const {
  std::vector<LootboxViewModel> boxes = GetAllBoosters();
  std::erase_if(boxes, [](const LootboxViewModel& box) { return box.boxCount < 1; });
  return boxes;
}

void BoosterService::OnMiscItemCountChanged(const Stack& stack, int32_t count, ItemSource source) {
  if (!stack || stack->item->type == MiscType::consumable) return;
  auto entry =
      std::ranges::find(_newBoostersAndKeys, stack->item->ident,
                        [](const MiscStack& known) -> const std::string& { return known.item->ident; });
  if (count > 0 && (source == ItemSource::Bought || source == ItemSource::Reward)) {
    if (entry == _newBoostersAndKeys.end()) entry = _newBoostersAndKeys.insert(entry, {stack->item, 0});
    entry->count += count;
  }
  if (entry != _newBoostersAndKeys.end()) {
    // New items can't outnumber those still held. With 2 old keys and 3 bought ones the entry is 3
    // and the stack 5; after four are used the stack is 1, and so is the entry. At 0 the entry
    // goes.
    entry->count = std::min(entry->count, stack->count);
    if (entry->count <= 0) _newBoostersAndKeys.erase(entry);
  }
  onBoosterUpdated.Shoot();
}

void BoosterService::AddTestLootBoxesToPending() {
  for (std::string_view ident : {"booster_key_tier_01", "booster_tier_01"})
    _miscItems.AddItems(ident, 1, ItemSource::Reward);
}

// ---- opening a box

std::shared_ptr<BoosterHandle> BoosterService::OpenBooster(std::string_view booster, DealType dealType) {
  const MiscItemTemplate* box = _library[booster];
  auto handle = std::make_shared<BoosterHandle>(box);
  auto refuse = [&](std::string_view why) {
    CustomLog::LogError(why);
    handle->SetResult(false);
    return handle;
  };
  if (!box || !box->boosterExtra || !_miscItems.HasItem(booster))
    return refuse(Format("Player has no booster with name {0}", booster));

  RKOpenBoosterCommand command{.deal_type = dealType, .booster = box->ident};
  economy::IPriceService::Refund refund;
  // Payment comes before the box is removed, so a refusal up to here has taken nothing from the
  // player.
  if (dealType == DealType::deal_hard) {
    refund = _prices.TryPay(box->boosterExtra->hard_price);
    if (!refund) return refuse("Player unable to pay for booster open");
  } else {
    std::vector<std::string> keys = GetPossibleKeysForBooster(booster);
    if (keys.empty()) return refuse("No keys for open booster");
    command.key = keys.front();
    // GetItem can't be null here, because only keys with a count above 0 are in the list.
    _miscItems.RemoveItems(*GetItem(keys.front())->item, 1, ItemSource::Used);
  }
  _miscItems.RemoveItems(*box, 1, ItemSource::Used);

  // The handle must be on the list before the request goes out, since both the reply and the undo
  // look for it there.
  _pendingHandles.push_back(handle);
  auto undo = [this, handle](const RKOpenBoosterCommand& refused) {
    // Returned items come in as Used, which OnMiscItemCountChanged doesn't count as new. The key
    // is set only if one was spent; hard currency goes back through the refund passed to Send.
    _miscItems.AddItems(refused.booster, 1, ItemSource::Used);
    if (refused.key) _miscItems.AddItems(*refused.key, 1, ItemSource::Used);
    if (std::erase(_pendingHandles, handle)) handle->SetResult(false);
  };
  _purchases.Send("box/" + box->ident, refund, std::move(command),
                  {.onRollback = {this, undo}, .result = RKBoosterOpenedCommand::COMMAND_NAME});
  return handle;
}

void BoosterService::OnBoosterOpened(const RKBoosterOpenedCommand& command) {
  std::vector<Reward> rewards = command.rewards;
  std::ranges::stable_sort(rewards, {}, RewardTagHelper::Weight);
  // Sets the flag for reagents and leaves it as it came for other rewards.
  for (Reward& reward : rewards) reward.is_overlimit |= reward.type == RewardType::reagent;

  // The rewards are handed over before the handle reports them, and even if no handle is waiting
  // any more, for example after a reconnect.
  CatchAndLog("the rewards of a loot box", [&] { _rewards.HandleReward(rewards); });
  auto oldest = std::ranges::find(_pendingHandles, command.booster, &BoosterHandle::booster);
  if (oldest != _pendingHandles.end()) {
    // This copy keeps the handle alive once it is erased. Erasing comes first, because the
    // callback may open another box and change the list.
    std::shared_ptr<BoosterHandle> handle = *oldest;
    _pendingHandles.erase(oldest);
    handle->SetResult(true, std::move(rewards));
  }
}

}  // namespace inventory
