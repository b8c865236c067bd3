/*
 * Carries a craft from order to reward: Request() checks and pays, Begin() fills a free slot,
 * CompleteCraft() rolls the product when the slot's timer ends, and CraftClaim() hands it over and
 * empties the slot. The last three change the slot without waiting for the server, which gets a
 * matching command; the rollback handlers of Begin() and CompleteCraft() undo their change.
 * SyncCraftSlots() replaces the slots' state with the server's data, possibly in between, so
 * callbacks keep a slot's id and look the slot up again. The slots' own events lead back here
 * through OnSlotReady() and OnSlotStatus().
 */
#include "game/craft/slots/CraftManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/chance/IRandomPoolModel.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "core/input/IInputSystemCustomUserActionsCache.h"
#include "game/craft/CraftCommands.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/CraftRolls.h"
#include "game/data/player/ResourceTemplate.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/markers/IInspectModifiersService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {
namespace {

using gui::ShowWarningTrigger;
using gui::WarningCode;
using inventory::InventoryItem;
using inventory::ReagentItem;
using player::InspectModifiers;

// Returns the slot's product, or null if there is none or it is a reagent.
std::shared_ptr<InventoryItem> ItemIn(const CraftSlotModel& slot) {
  return std::dynamic_pointer_cast<InventoryItem>(slot.craftedItem());
}

// The 1e-6 keeps a rest that is zero but for rounding from counting as time left. CraftSkipTime(),
// CanSkipTime() and OnQuickCraftReceived() share this test, so the offer to skip and the skip
// itself agree.
bool CanSkipCraftTime(const CraftSlotModel& slot) {
  return slot.timer() && slot.slotProgress() < 1 && std::abs(slot.timeLeft()) > 1e-6;
}

}  // namespace

CraftManager::CraftManager(IBlueprintManager& blueprints, inventory::IInventoryManager& inventory,
                           inventory::IReagentManager& reagents,
                           inventory::IStashLimitService<ReagentTemplate>& reagentsLimit,
                           inventory::IStashLimitService<InventoryItemTemplate>& inventoryLimits,
                           IRandomPoolModel& randomPool, IRKCommandServer& server,
                           IRKCommandDispatcher& dispatcher, Ref<ISchedulerService> scheduler,
                           Ref<IServerTimeModel> time, player::IRequirementService& requirements,
                           player::IResourceService& resources, player::IInspectModifiersService& modifiers,
                           economy::IPriceService& prices,
                           LazyInjection<economy::IInventoryItemsPriceServiceExtension> itemPrices,
                           LazyInjection<towndefence::ITownDefenceMetaManager> defence,
                           IInputSystemCustomUserActionsCache& userActions)
    : _blueprints(blueprints),
      _inventory(inventory),
      _reagents(reagents),
      _reagentsLimit(reagentsLimit),
      _inventoryLimits(inventoryLimits),
      _randomPool(randomPool),
      _server(server),
      _dispatcher(dispatcher),
      _scheduler(std::move(scheduler)),
      _time(std::move(time)),
      _requirements(requirements),
      _resources(resources),
      _modifiers(modifiers),
      _prices(prices),
      _itemPrices(itemPrices),
      _defence(defence),
      _userActions(userActions) {}

// Both handlers can run while Request() waits for the player, since a coroutine gives control back
// at co_await.
void CraftManager::BindHandlers(Handlers& on) {
  on(&CraftManager::SyncCraftSlots);
  on(&CraftManager::OnQuickCraftReceived);
}

// ---- slots

void CraftManager::SyncCraftSlots(const RKSyncCraftSlotsCommand& command) {
  // Lets a new Request() start even if an older one is still waiting for the player. The older one
  // looks for a free slot again after its wait.
  _inRequest.reset();
  // Drops the slots that the server no longer lists. Others may still hold such a slot through its
  // shared pointer, so its timer and handlers must go first, or it could still report a finished
  // craft to this manager.
  std::erase_if(_slots, [&](const Slot& slot) {
    if (command.data.Contains(slot->slotId())) return false;
    slot->KillCurrentTimer();
    slot->onTimerReady.Remove(this, &CraftManager::OnSlotReady);
    slot->onStatusUpdated.Remove(this, &CraftManager::OnSlotStatus);
    return true;
  });

  for (const auto& [slotId, record] : command.data) {
    // A known slot keeps its object and gets new contents, so pointers to it that others hold stay
    // current.
    Slot slot = GetCraftSlot(slotId);
    if (!slot) slot = AddNewCraftSlotWithIndex(slotId);
    std::shared_ptr<BlueprintItem> blueprint = _blueprints.GetUnlockedBlueprint(record.blueprint);
    // An empty slot has neither a blueprint name nor a product, so a missing blueprint is an error
    // only if the record has one of them.
    if (!blueprint && (record.product || !record.blueprint.empty()))
      CustomLog::LogError(Format("Slot {0} has the unknown blueprint \"{1}\"", slotId, record.blueprint));
    // Without a known blueprint no product can be made, even if the record has one. The count
    // passed below then falls to 0 as well.
    CraftSlotModel::Product product =
        blueprint && record.product ? CreateProductPreview(*blueprint, record.product->rarity) : nullptr;
    // Sync() raises onTimerReady at once for a craft whose time is already over. CompleteCraft()
    // then runs inside this loop, and it finds the slot because new slots are in _slots, with
    // their handlers, before this call.
    slot->Sync(record.craftStatus(), !record.has_upgrade, blueprint, product,
               product ? record.product->count : 0, record.started_at.value_or(0),
               record.duration.value_or(0));
  }
  onSlotSynced.Shoot();
  TellAvailability();
}

// Returns null without logging, for callers to whom a vanished slot is normal, such as late server
// answers. RequireSlot() is the variant that logs.
ICraftManager::Slot CraftManager::GetCraftSlot(int32_t slotId) const {
  auto found = std::ranges::find(_slots, slotId, &CraftSlotModel::slotId);
  return found == _slots.end() ? nullptr : *found;
}

// Takes the first empty slot in the order of _slots, which is the order of adding and not of the
// ids. The slot isn't reserved: a later call can return the same one until a blueprint is put into
// it.
ICraftManager::Slot CraftManager::FirstFreeSlot() const {
  auto found = std::ranges::find_if(_slots, &CraftSlotModel::SlotIsEmpty);
  if (found != _slots.end()) return *found;
  CustomLog::LogError("Unable to find unused craft slot");
  return nullptr;
}

ICraftManager::Slot CraftManager::RequireSlot(int32_t slotId) const {
  Slot slot = GetCraftSlot(slotId);
  if (!slot) CustomLog::LogError(Format("Unable to find craft slot with id {0}", slotId));
  return slot;
}

// For steps that need a finished craft. The log tells apart an unknown slot, an empty one and one
// whose craft has no product yet.
ICraftManager::Slot CraftManager::RequireProduct(int32_t slotId) const {
  Slot slot = GetCraftSlot(slotId);
  if (slot && slot->craftedItem()) return slot;
  CustomLog::LogError(!slot                 ? Format("Slot {0} is null!", slotId)
                      : slot->SlotIsEmpty() ? Format("Slot {0} is free already", slotId)
                                            : Format("Slot {0} dont have a craft item", slotId));
  return nullptr;
}

int32_t CraftManager::GetFreeCraftSlotCount() const {
  return int32_t(std::ranges::count_if(_slots, &CraftSlotModel::SlotIsEmpty));
}

// Precondition: no slot has this id yet. SyncCraftSlots() looks for one first, and
// AddNewCraftSlots() takes an id above all others. With a duplicate, GetCraftSlot() would find
// just the older slot.
ICraftManager::Slot CraftManager::AddNewCraftSlotWithIndex(int32_t slotIndex) {
  auto slot = std::make_shared<CraftSlotModel>(slotIndex, _scheduler, _time);
  slot->onTimerReady.Add(this, &CraftManager::OnSlotReady);
  slot->onStatusUpdated.Add(this, &CraftManager::OnSlotStatus);
  _slots.push_back(slot);
  onSlotSynced.Shoot();
  return slot;
}

void CraftManager::AddNewCraftSlots(int32_t count) {
  constexpr int32_t MaxSlots = 100;  // a wrong number from the server must not freeze the game
  // Too large a number is refused as a whole, not cut down: 100 adds 100 slots, 101 adds none.
  if (count > MaxSlots) return CustomLog::LogError(Format("{0} craft slots are too many at once", count));
  for (; count > 0; --count) {
    // Gaps in the ids stay open: with slots 1, 2 and 5, adding two creates 6 and 7. Without any
    // slots the first id is 1. The maximum is searched anew for each slot, so it includes the one
    // just added.
    int32_t highest = 0;
    for (const Slot& slot : _slots) highest = std::max(highest, slot->slotId());
    AddNewCraftSlotWithIndex(highest + 1);
  }
  onSlotSynced.Shoot();
}

// Call this after the slot has changed, because it asks for free slots at that moment: with one
// free the notification is updated, with none it is removed.
void CraftManager::TellAvailability() {
  onSlotAvailabilityChanged.Shoot();
  if (HasFreeCraftSlots())
    _dispatcher.DispatchCommand(UpdateNotificationCommand{.pattern = NotificationHelper::CRAFT_SLOTS,
                                                          .checkFunc = GameNotificationCheckFunc::CraftSlot});
  else
    _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = NotificationHelper::CRAFT_SLOTS});
}

// The rarity matters for inventory items only; a reagent is created without it. Returns null for a
// product type that the switch doesn't handle, so callers must check the result.
CraftSlotModel::Product CraftManager::CreateProductPreview(const BlueprintItem& blueprint,
                                                           Rarity rarity) const {
  switch (blueprint.product().type) {
    case ProductType::inv_item:
      return _inventory.CreateItemPreview(blueprint.product().item, rarity);
    case ProductType::reagent:
      return _reagents.CreateReagentPreview(blueprint.product().item);
  }
  return nullptr;
}

// ---- starting a craft

IBrambleTask<bool> CraftManager::CraftRequest(std::shared_ptr<BlueprintItem> blueprint,
                                              Delegate<int32_t> slotRequested, Delegate<> onRefused) {
  // A refusal and an exception both end in onRefused, so the caller needs no error handling of its
  // own. Request() also passes onRefused on to Begin(), for the case that the server rejects the
  // craft after this task has returned true.
  return Request(std::move(blueprint), slotRequested, onRefused)
      .Done([onRefused](bool hasBegun) {
        if (!hasBegun) onRefused();
      })
      .Fail([onRefused](const ErrorPtr& error) {
        CustomLog::LogException(error);
        onRefused();
      });
}

IBrambleTask<bool> CraftManager::Request(std::shared_ptr<BlueprintItem> blueprint,
                                         Delegate<int32_t> slotRequested, Delegate<> onRefused) {
  if (!_inRequest.expired()) {
    CustomLog::LogError("Another craft request in progress, please wait");
    co_return false;
  }
  // The value is never read; only the lifetime counts. The local variable is the sole owner, so
  // each co_return and each exception releases it without any clean-up code.
  std::shared_ptr<void> request = std::make_shared<bool>();
  _inRequest = request;

  if (!_blueprints.GetPurchasedBlueprint(blueprint->ident())) {
    CustomLog::LogError(Format("blueprint {0} can't be crafted: it isn't bought", blueprint->ident()));
    co_return false;
  }
  // Checked before paying, so that a player without a free slot isn't asked for money. The slot
  // itself is looked up again after the wait.
  if (!FirstFreeSlot()) co_return false;
  if (!_requirements.InstantCheckRequirements(blueprint->requirements())) {
    _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::low_level_crafter));
    co_return false;
  }

  RKRegisterCraftCommand command{.blueprint = blueprint->ident(), .clientServerTime = _time->GetTime()};
  command.SetWithoutPrice();
  // Reads the balances before the payment below, so the command reports what the player had before
  // the price was taken. Parts of the price that aren't resources are left out.
  for (const PriceContainer& price : blueprint->price())
    if (price.type == RewardType::resource)
      command.AddResourcesState(price.item, _resources.GetResourceValue(ResourceTypeNamed(price.item)));

  // A player who declined the payment himself needs no window about missing resources; any other
  // error shows it with the whole price.
  economy::IPriceService::OnError onError(this, [this, blueprint](const std::string& error) {
    if (error != economy::IInventoryItemsPriceServiceExtension::DeniedByUser)
      _itemPrices->ShowNotEnoughResources(blueprint->price());
  });
  // The result does two jobs: an empty one means that nothing was bought, and a filled one gives
  // the payment back. From here on, each way out must either call it or hand it on.
  const auto refund = co_await _itemPrices->TryPayWithAskingPermissionsAwaitable(blueprint->price(), onError);
  if (!refund) co_return false;

  // While the player was being asked, a sync may have replaced the slots and blueprints.
  Slot slot = FirstFreeSlot();
  // The payment has already been made here, so leaving without refund() would cost the player the
  // price of a craft that never began.
  if (!slot) {
    refund();
    co_return false;
  }
  // Prefers the BlueprintItem that is valid after the sync. If the blueprint can't be found any
  // more, the craft goes on with the old object, since it is already paid for.
  if (auto current = _blueprints.GetUnlockedBlueprint(blueprint->ident())) blueprint = current;
  Begin(*slot, blueprint, refund, std::move(command), slotRequested, onRefused);
  _blueprints.ChangeTouchTime(blueprint->ident());
  TellAvailability();
  _userActions.RequestSaveLastAction(InputSystemsActionType::ClickDown, QUICK_CRAFT_MECHANIC);
  co_return true;
}

// Starts the craft in the slot before the server has agreed. The answer comes later: a commit
// aligns the timer and calls slotRequested, a rollback empties the slot and calls onRefused.
void CraftManager::Begin(CraftSlotModel& slot, std::shared_ptr<BlueprintItem> blueprint, Delegate<> refund,
                         RKRegisterCraftCommand command, Delegate<int32_t> slotRequested,
                         Delegate<> onRefused) {
  const int32_t slotId = command.slot_id = slot.slotId();
  // Must come before onAnswer is created: this call gives the slot a new serverDelay() object, and
  // onAnswer captures it as the mark of this craft.
  slot.SetNewBlueprint(std::move(blueprint));

  // Stores how long the server took to answer. Returns the slot, or null if the slot no longer holds this
  // craft.
  auto onAnswer = [this, slotId, delay = slot.serverDelay(), begun = _time->GetTime()] {
    *delay = _time->GetTime() - begun;
    Slot slot = GetCraftSlot(slotId);
    // Compares pointers, not values. A sync or a new blueprint gives the slot another
    // serverDelay() object, so a late answer can't touch the craft that took this one's place. A
    // slot that was merely freed keeps the object, and the test of blueprint() catches that.
    return slot && slot->blueprint() && slot->serverDelay() == delay ? slot : nullptr;
  };
  auto onCommit = [=](const RKRegisterCraftCommand&) {
    // If the craft ended earlier than on the server, its RKCraftCompleteCommand would hold up the send queue.
    if (Slot slot = onAnswer()) slot->FollowServer();
    // Called even if onAnswer() returned null, because the server has accepted the craft in any
    // case.
    slotRequested(slotId);
  };
  auto onRollback = [=, this](const RKRegisterCraftCommand&) {
    if (Slot slot = onAnswer()) {
      slot->FreeSlot();
      TellAvailability();
    }
    onRefused();
  };
  // The handlers give no money back themselves; the refund is passed along with the command. For
  // slot 3 the key is "craft/3".
  _purchases->Send(Format("craft/{0}", slotId), refund, std::move(command),
                   {.onCommit = {this, onCommit}, .onRollback = {this, onRollback}});
}

// ---- skipping time

bool CraftManager::CraftSpeedup(int32_t slotId, const PriceContainer& price) {
  Slot slot = RequireSlot(slotId);
  // TryPay() must stay last: the conditions are tested from left to right, so an unknown or empty
  // slot or a finished craft costs nothing.
  if (!slot || !slot->blueprint() || slot->craftedItem() || !_prices.TryPay(price)) return false;

  RKSpeedUpCraftCommand command{.slot_id = slotId, .resource_name = price.item};
  command.AddPrice(price);
  // Sent before CompleteCraft() sends its own command, so the server learns of the speed-up before
  // it is told that the craft has ended.
  _server.SendTransactionToServer(std::move(command), {.ifRefused = IfRefused::connectAnew});
  // Must precede CompleteCraft(), which reads the slot's duration and server delay for its
  // command. It also stops the timer, which would otherwise go on for a craft that is already
  // complete.
  slot->SkipCraft();
  slot->SetMulticraftState();
  CompleteCraft(slotId);
  return true;
}

void CraftManager::CraftSkipTime(int32_t percents, int32_t minTime) {
  // Loops over a copy: skipping can end a craft, and a listener of the resulting events may add or
  // remove slots, which would invalidate iterators of _slots.
  for (const Slot& slot : std::vector(_slots))
    if (CanSkipCraftTime(*slot)) slot->SkipTime(percents, minTime);
}

bool CraftManager::CanSkipTime() const {
  return std::ranges::any_of(_slots, [](const Slot& slot) { return CanSkipCraftTime(*slot); });
}

void CraftManager::OnQuickCraftReceived(const RKQuickCraftCommand& command) {
  Slot slot = GetCraftSlot(command.slot_id);
  if (!slot || !CanSkipCraftTime(*slot))
    return CustomLog::LogError(Format("Unable to skip time for quick craft at slot {0}", command.slot_id));
  double skip = command.skip_value;
  // Shortens a skip that is too long so that 1 remains and the timer ends the craft in the usual
  // way. With 30 left, a skip of 50 becomes 29, while a skip of exactly 30 stays as it is.
  if (skip > slot->timeLeft()) {
    CustomLog::LogWarning(Format("Skip time is bigger then time left {0}", command.slot_id));
    skip = slot->timeLeft() - 1;
  }
  slot->SkipTime(skip);
  slot->ShootQuickCraft();
}

// Falls back to the slot's own BlueprintItem if the blueprint can't be found any more, so the
// result is null only for a slot without a blueprint.
std::shared_ptr<BlueprintItem> CraftManager::BlueprintIn(const CraftSlotModel& slot) const {
  std::shared_ptr<BlueprintItem> begun = slot.blueprint();
  std::shared_ptr<BlueprintItem> current = begun ? _blueprints.GetUnlockedBlueprint(begun->ident()) : nullptr;
  return current ? current : begun;
}

// Reached from the slot's timer through OnSlotReady() and directly from CraftSpeedup(). A slot
// that already has a product is left alone, so a second call neither rolls again nor sends a
// second command.
void CraftManager::CompleteCraft(int32_t slotId) {
  Slot slot = RequireSlot(slotId);
  if (!slot || slot->craftedItem()) return;
  std::shared_ptr<BlueprintItem> blueprint = BlueprintIn(*slot);
  if (!blueprint) return CustomLog::LogError(Format("Slot {0} dont have a blueprint assigned", slotId));
  // Made before the rolls, so a failure here takes no random number and sends nothing. Common is a
  // placeholder; SetNewCraftedItem() sets the rolled rarity.
  CraftSlotModel::Product product = CreateProductPreview(*blueprint, Rarity::common);
  if (!product) return CustomLog::LogError(Format("Unable to create craftItem for slot {0}", slotId));

  // The order of the draws matters: first the rarity, for inventory items alone, then the amount.
  // The server works with the same numbers, so an added, dropped or swapped draw could give it
  // another result.
  Rarity rarity = Rarity::common;
  if (blueprint->product().type == ProductType::inv_item)
    rarity = CraftRolls::RollRarity(*blueprint, _randomPool.GetServerRandom());
  int32_t amount = CraftRolls::RollAmount(*blueprint, _randomPool.GetServerRandom());
  blueprint->AddCraftAmountAndRefreshDuration(amount);

  // Captures the BlueprintItem itself, so the amount is subtracted from the object it was added
  // to, even after a sync. Comparing the product makes sure that a slot which has since been
  // emptied or filled again keeps its contents.
  auto undo = [this, slotId, blueprint, product, amount](const RKCraftCompleteCommand&) {
    blueprint->AddCraftAmountAndRefreshDuration(-amount);
    if (Slot slot = GetCraftSlot(slotId); slot && slot->craftedItem() == product) slot->TakeProductBack();
  };
  // Must be sent first: a listener of the slot's event may claim the product at once.
  _server.SendTransactionToServer(RKCraftCompleteCommand{.serverDelta = *slot->serverDelay(),
                                                         .serverCalculatedTime = slot->serverEndCraftTime(),
                                                         .realCraftTime = _time->GetTime(),
                                                         .loggedStartTime = slot->startTime(),
                                                         .duration = slot->durartion(),
                                                         .slot_id = slotId},
                                  {.onRollback = {this, undo}, .ifRefused = IfRefused::connectAnewOnce});
  slot->SetNewCraftedItem(std::move(product), rarity, amount);
}

// ---- claiming the product

void CraftManager::CraftClaimRequest(int32_t slotId) {
  // Only shows the product if it is an inventory item above common; the claim then needs a
  // separate call of CraftClaim(). Reagents and common items are claimed right here.
  Slot slot = RequireProduct(slotId);
  if (!slot) return;
  std::shared_ptr<InventoryItem> item = ItemIn(*slot);
  if (!item || item->rarity() == Rarity::common) return CraftClaim(slotId);
  // Tested before the window opens, so the player learns of a full inventory first. CraftClaim()
  // tests again, since the inventory may have changed by then.
  if (HasPlaceOrWarn(*slot->blueprint(), slot->craftAmount()))
    _dispatcher.DispatchCommand(ShowCraftedInventoryItemCommand{.inventoryItem = item,
                                                                .count = slot->craftAmount(),
                                                                .slotId = slotId,
                                                                .showUpgrade = slot->canUpgrade()});
}

bool CraftManager::HasPlaceOrWarn(const BlueprintItem& blueprint, int32_t count) const {
  const BlueprintTemplate& recipe = blueprint.template_();
  const InventoryItemTemplate* item = recipe.productItem();
  // The cast relies on the line above: a product template that isn't an inventory item is taken
  // for a reagent. A recipe without any product template needs no room and passes.
  const auto* reagent = item ? nullptr : static_cast<const ReagentTemplate*>(recipe.productTemplate);
  if (item ? _inventoryLimits.HasPlaceFor(*item, count)
           : !reagent || _reagentsLimit.HasPlaceFor(*reagent, count))
    return true;
  // The multicraft warning is for inventory items above the normal amount: with a baseCount() of
  // 1, a count of 3 gets it and a count of 1 doesn't. Reagents get the plain warning.
  _dispatcher.DispatchCommand(ShowWarningTrigger::Of(item && count > blueprint.baseCount()
                                                         ? WarningCode::inventory_is_full_multicrafted
                                                         : WarningCode::inventory_is_full));
  return false;
}

void CraftManager::CraftClaim(int32_t slotId) {
  Slot slot = RequireProduct(slotId);
  // The blueprint can be dereferenced because a product is put only into a slot that has one, and
  // FreeSlot() clears both together.
  if (!slot || !HasPlaceOrWarn(*slot->blueprint(), slot->craftAmount())) return;

  // The product now belongs to the player. Even if the code below throws, he mustn't get it twice.
  _server.SendTransactionToServer(RKClaimCraftCommand{.slot_id = slotId},
                                  {.ifRefused = IfRefused::connectAnew});
  CatchAndLog("a claim", [&] {
    // CreateProductPreview() makes only inventory items and reagents, so what isn't the first can
    // be cast to the second.
    if (std::shared_ptr<InventoryItem> item = ItemIn(*slot))
      _inventory.AddItemToInventory(item->template_(), slot->craftAmount(), inventory::ItemSource::Craft,
                                    item->rarity());
    else
      _reagents.AddReagent(static_cast<const ReagentItem&>(*slot->craftedItem()).template_(),
                           slot->craftAmount());
    GrantExtras(*slot);
  });
  // Comes after GrantExtras(), which still reads the product, blueprint and amount from the slot.
  // It stands outside CatchAndLog so that the slot is emptied even after an error.
  slot->FreeSlot();
  TellAvailability();
}

void CraftManager::GrantExtras(const CraftSlotModel& slot) {
  std::shared_ptr<BlueprintItem> blueprint = BlueprintIn(slot);
  const int32_t amount = slot.craftAmount();

  // Stays empty if there is no town defence. The event is raised all the same, so its listeners
  // hear of the claim either way.
  std::optional<Reward> supplies;
  if (_defence) supplies = _defence->AddBlueprintSupplies(blueprint->supplyValue().value(), amount);
  onSlotRewardClamped.Shoot(slot.slotId(), supplies);
  _dispatcher.DispatchCommand(
      FreeSlotTrigger{.craftedItem = slot.craftedItem(), .blueprint = blueprint, .amount = amount});

  // The amount is multiplied in before the modifier is applied: 3 products with 10 experience each
  // pass 30 to GetModifiedValue(). Energy below works the same way.
  if (auto talent = _modifiers.TryGetModifierValue(InspectModifiers::PlayerExp, blueprint->subtype()))
    _dispatcher.DispatchCommand(
        PlayerAddExpTrigger{.exp = talent->GetModifiedValue(amount * blueprint->playerExp())});
  if (auto talent = _modifiers.TryGetModifierValue(InspectModifiers::Energy, blueprint->subtype()))
    _resources.AddResourceLimited(ResourceType::energy,
                                  talent->GetModifiedValue(amount * blueprint->energyValue()));
}

// With byHard the player pays and the server gets a command. Without it, this method does neither
// and doesn't call onUpgradeByHardCompleted.
void CraftManager::CraftUpgrade(int32_t slotId, bool byHard, Delegate<> onUpgradeByHardCompleted) {
  Slot slot = RequireSlot(slotId);
  if (!slot) return;
  if (!slot->craftedItem()) return CustomLog::LogError(Format("Slot {0} dont have a craft item", slotId));
  std::shared_ptr<InventoryItem> item = ItemIn(*slot);
  if (!item)
    return CustomLog::LogError(slot->craftedItem()->ident() + " is nit inventory item, cant upgrade it");
  // Both ends are excluded: common items can't be upgraded, and legendary ones have no higher
  // rarity to go to.
  if (item->rarity() <= Rarity::common || item->rarity() >= Rarity::legendary)
    return CustomLog::LogError(Format("Slot {0} craft item rarity is common", slotId));

  const int32_t amount = slot->craftAmount();
  if (byHard) {
    // A failed payment leaves before anything has changed, so the slot can still be upgraded
    // later.
    if (!_prices.TryPay(economy::PriceFactories::FromUpgradeRarityByHard(*item, amount))) return;
    _server.SendTransactionToServer(
        RKCraftUpgradeCommand{.slot_id = slotId},
        {.onCommit = [onUpgradeByHardCompleted](const RKCraftUpgradeCommand&) { onUpgradeByHardCompleted(); },
         .ifRefused = IfRefused::connectAnew});
  }
  // Doesn't wait for the commit. `item` is the slot's own product, so the window opened below
  // shows the new rarity.
  slot->UpgradeCraftedItem(GetNextRarity(item->rarity()));
  _dispatcher.DispatchCommand(
      ShowCraftedInventoryItemCommand{.inventoryItem = item, .count = amount, .slotId = slotId});
}

}  // namespace craft
