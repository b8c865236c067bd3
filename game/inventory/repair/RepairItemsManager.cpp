/*
 * Lists the gear that broke in one dungeon run and settles each piece as repaired or destroyed.
 * InitRepairItems must come first: it picks the run and builds the list that all indexes refer to.
 * Paid repairs and destruction settle an item at once, while a free try leaves a pending handle
 * until the server answers, the transaction rolls back, or a reconnect or new list ends it. Settle
 * updates both the list and the run's record, so a list built later from that record leaves the
 * item out.
 */
#include "game/inventory/repair/RepairItemsManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/prices/IPriceService.h"
#include "game/heroes/Character.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/InventoryItem.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {

using economy::PriceFactories;

void RepairItemsManager::BindHandlers(Handlers& on) {
  on(&RepairItemsManager::OnItemFreeRepairAnswer, CreateInIoC<IRepairItemManager>);
}

// ---- broken gear

bool RepairItemsManager::IsNeedRepair(uint32_t runId) const {
  // A run that isn't found counts as needing no repair.
  std::shared_ptr<RKDungeonRun> run = _dungeons.GetStartedRun(runId);
  return run && std::ranges::any_of(run->team.characters,
                                    [](const auto& member) { return !member.value.broken_gear.empty(); });
}

void RepairItemsManager::InitRepairItems(uint32_t runId) {
  // The open try belongs to the old list, so its caller is told of a failure before the list goes.
  // If the run isn't found, the old run and list stay as they were, but the try has already ended.
  SettlePending(false);
  std::shared_ptr<RKDungeonRun> run = _dungeons.GetStartedRun(runId);
  if (!run) throw KeyNotFoundError(Format("Run with id {0} not found", runId));

  _run = run;
  _items.clear();
  for (const auto& [key, member] : run->team.characters)
    for (const auto& [slot, unused] : member.broken_gear) {
      // A missing hero and an empty slot are treated alike: the error is logged and the piece
      // isn't listed, though it stays in the record's broken_gear.
      std::shared_ptr<heroes::Character> hero = _characters.GetCharacter(member.uid, CharacterType::hero);
      if (std::shared_ptr<InventoryItem> item = hero ? hero->GetItemInSlot(slot) : nullptr)
        _items.push_back({.slot = slot, .characterId = member.uid, .item = std::move(item)});
      else
        CustomLog::LogError(Format("Hero {0} has no item in the broken slot {1}", member.uid, slot));
    }
}

int32_t RepairItemsManager::itemCountLeftToRepair() const {
  return int32_t(std::ranges::count(_items, false, &RepairItem::notRepairable));
}

bool RepairItemsManager::IsRepairable(int32_t index) const {
  // The negative check comes before the cast to size_t, which would turn -1 into a huge position.
  return index >= 0 && index < std::ssize(_items) && !_items[size_t(index)].notRepairable;
}

bool RepairItemsManager::IsIdle() const {
  if (_pending) CustomLog::LogError("Has pending repair item");
  return !_pending;
}

RepairItem* RepairItemsManager::Unsettled(int32_t index) {
  // The pointer leads into `_items`, so it is good only until InitRepairItems rebuilds the list.
  if (IsRepairable(index)) return &_items[size_t(index)];
  CustomLog::LogError("Item unavailable for repair/destroy");
  return nullptr;
}

void RepairItemsManager::Settle(RepairItem& item) {
  // The item is marked, not erased, so the indexes of the other items stay the same.
  item.notRepairable = true;
  if (RKTeamHero* member = _run->team.characters.Find(item.characterId))
    member->broken_gear.Remove(item.slot);
}

// ---- free repairs

std::optional<int32_t> RepairItemsManager::repairAdLimits() const {
  const int32_t* limit = _run->ad_limits.Find("repair");
  return limit ? std::optional(*limit) : std::nullopt;
}

// Gets the run's current record first, because a reconnect replaces the record.
void RepairItemsManager::AddFreeRepairs(int32_t additionalFreeRepairs) {
  // If the run is no longer found, the count changes in the record already held. A negative
  // argument uses up repairs.
  if (std::shared_ptr<RKDungeonRun> run = _dungeons.GetStartedRun(RunId())) _run = run;
  _run->repair_count += additionalFreeRepairs;
}

std::shared_ptr<PendingRepairHandle> RepairItemsManager::TryRepairItemForFree(int32_t selectedItemIndex) {
  const RepairItem* item = Unsettled(selectedItemIndex);
  // A handle is returned even for a bad index, with slot and character 0, so callers need no null
  // check.
  auto handle = std::make_shared<PendingRepairHandle>(item ? item->slot : 0, item ? item->characterId : 0);
  if (!item || _pending || freeRepairs() <= 0) {
    if (item)
      CustomLog::LogError(_pending ? "Only one free repair at a time can be processed"
                                   : "No more free repairs!");
    // The result is set before the caller sees the handle, so OnResult calls back at once.
    handle->SetResult(false);
    return handle;
  }

  // Set before sending, so that an answer can be matched to this try and a second try is refused.
  // With 1 free repair left, the count is 0 while the server decides.
  _pending = handle;
  AddFreeRepairs(-1);
  auto refused = [this, handle](const RKTryRepairBrokenGearFreeCommand&) {
    // A rollback may arrive after a reconnect or a new list has ended this try. It must not give
    // back a repair or end a newer try.
    if (_pending != handle) return;
    // Given back before the handle reports, so the callback already sees the restored count.
    AddFreeRepairs(1);
    SettlePending(false);
  };
  _server.SendTransactionToServer(
      RKTryRepairBrokenGearFreeCommand{
          .ident = RunId(), .character_id = item->characterId, .slot = item->slot},
      {.onRollback = {this, refused}, .result = RKGearFreeRepairedCommand::COMMAND_NAME});
  return handle;
}

void RepairItemsManager::OnItemFreeRepairAnswer(const RKGearFreeRepairedCommand& answer) {
  // An answer for another run could match a hero and slot of this one, so the run is compared
  // first.
  if (answer.ident != RunId())
    return CustomLog::LogWarning("RunId != RKGearFreeRepairedCommand.ident, ignoring");
  auto item = std::ranges::find_if(_items, [&](const RepairItem& broken) {
    return broken.characterId == answer.character_id && broken.slot == answer.slot;
  });
  if (item == _items.end())
    return CustomLog::LogError(
        Format("No item for repair found, character_id: {0}, slot: {1}", answer.character_id, answer.slot));

  // Settled before the handle reports, so the callback finds the item no longer repairable. This
  // happens even if no try is pending any more. After a failed try the item stays repairable, and
  // the free repair stays spent.
  if (answer.result) Settle(*item);
  if (_pending && _pending->characterId == answer.character_id && _pending->itemSlot == answer.slot)
    SettlePending(answer.result);
}

void RepairItemsManager::SettlePending(bool result) {
  // `_pending` is emptied before the callback runs, so the callback can start the next free
  // repair. Without a pending try this does nothing.
  if (std::shared_ptr<PendingRepairHandle> pending = std::exchange(_pending, nullptr))
    pending->SetResult(result);
}

// ---- repairs for hard currency

bool RepairItemsManager::TryRepairItemByHard(int32_t selectedItemIndex) {
  const RepairItem* item = IsIdle() ? Unsettled(selectedItemIndex) : nullptr;
  if (!item) return false;
  RKRepairBrokenGearCommand command{.ident = RunId(), .character_id = item->characterId, .slot = item->slot};
  // Nothing is sent or settled unless the payment succeeds.
  if (!_prices.TryPay(PriceFactories::FromRepair(*item->item))) return false;
  _server.SendTransactionToServer(command, {.ifRefused = IfRefused::connectAnew});
  // Settled without waiting for the server's answer. The item is looked up again because `item`
  // points to const.
  Settle(_items.at(size_t(selectedItemIndex)));
  return true;
}

PriceFactories::Repair RepairItemsManager::GetRepairAllPrice() const {
  std::vector<std::shared_ptr<InventoryItem>> broken;
  // Pieces already repaired or destroyed don't add to the price.
  for (const RepairItem& item : _items)
    if (!item.notRepairable) broken.push_back(item.item);
  return PriceFactories::FromRepair(broken);
}

bool RepairItemsManager::RepairAllItemsByHard() {
  // The payment is the last condition, so a pending try or an empty list costs nothing.
  if (!IsIdle() || itemCountLeftToRepair() == 0 || !_prices.TryPay(GetRepairAllPrice().price)) return false;
  _server.SendTransactionToServer(RKRepairBrokenGearAllCommand{.ident = RunId()},
                                  {.ifRefused = IfRefused::connectAnew});
  // Goes over the whole list, including items that were settled earlier.
  for (RepairItem& item : _items) Settle(item);
  return true;
}

// ---- destroying unrepaired items

void RepairItemsManager::DestroyItem(int32_t index) {
  RepairItem* item = IsIdle() ? Unsettled(index) : nullptr;
  if (!item) return;
  // Settled first, so the item is closed even if the hero can't be found.
  Settle(*item);
  if (auto hero = _characters.GetCharacter(item->characterId, CharacterType::hero))
    hero->DestroyInSlotAfterDungeon(item->slot);
}

void RepairItemsManager::DestroyAllUnRepairItems() {
  if (!IsIdle()) return;
  // The check keeps settled items from reaching Unsettled, which would log an error. If the second
  // of three items was repaired, indexes 0 and 2 are destroyed; marking shifts no positions.
  for (int32_t index = 0; index < std::ssize(_items); ++index)
    if (IsRepairable(index)) DestroyItem(index);
}

}  // namespace inventory
