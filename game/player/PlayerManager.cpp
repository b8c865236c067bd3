/*
 * Applies the server's data about the player to the model, and handles level-ups, slot purchases
 * and the customer limit. OnSync overwrites experience, level and the three slot levels, then
 * tells the rest of the game. Purchases run the other way: BuyNextLevel takes the payment and
 * raises the local slot level at once, and only then is the transaction sent to the server. Slot
 * levels are plain numbers here; their sizes and prices are looked up in ISlotLibrary each time.
 */
#include "game/player/PlayerManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/player/PlayerPayloads.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "core/commands/session/GameSettingsCommands.h"
#include "core/login/IKinswayConnect.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/data/player/IPrestigeLibrary.h"
#include "game/data/player/ISlotLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

namespace {

// Null both for an unknown slot type and for a level that the type doesn't have.
const SlotLevel* FindSlotLevel(const ISlotLibrary& slots, std::string_view slotType, int32_t level) {
  const SlotTemplate* slot = slots.TryGetValue(slotType);
  return slot ? slot->levels.Find(level) : nullptr;
}

std::optional<PriceContainer> PriceOf(const SlotLevel& level, DealType dealType) {
  // The two empty cases differ: nullopt means that this deal type can't buy slots, while a level
  // with no price for a valid deal type is free.
  if (dealType != DealType::deal_hard && dealType != DealType::deal_soft) return std::nullopt;
  const PriceContainer* price = dealType == DealType::deal_hard ? level.firstHardPrice() : level.firstPrice();
  return price ? *price : PriceContainer::FromFreeSoft();
}

int32_t SizeOf(const SlotLevel* level) { return level ? level->size : 0; }

}  // namespace

const SlotLevel* NextSlotLevel(const ISlotLibrary& slots, std::string_view slotType, int32_t currentLevel) {
  // The check keeps `currentLevel + 1` from overflowing, which is undefined for a signed int. The
  // log line below widens to 64 bits for the same reason.
  const SlotLevel* next =
      currentLevel < INT32_MAX ? FindSlotLevel(slots, slotType, currentLevel + 1) : nullptr;
  if (!next)
    CustomLog::Log(Format("No {0} slot template for level {1}", slotType, int64_t(currentLevel) + 1));
  return next;
}

PlayerManager::PlayerManager(ISlotLibrary& slots, IPrestigeLibrary& prestige, IPlayerLevelsDict& levels,
                             economy::IPriceService& prices, IRKCommandServer& server,
                             IRKCommandDispatcher& dispatcher, LazyInjection<craft::ICraftManager> craft,
                             LazyInjection<IKinswayConnect> login)
    : _slots(slots),
      _prestige(prestige),
      _prices(prices),
      _server(server),
      _dispatcher(dispatcher),
      _craft(std::move(craft)),
      _login(std::move(login)),
      _player(levels, dispatcher) {
  _player.onChangeExp.Add(this, &PlayerManager::OnChangeExp);
}

void PlayerManager::BindHandlers(Handlers& on) { on(&PlayerManager::OnSync); }

double PlayerManager::regDate() const { return _login->regDate(); }

void PlayerManager::OnSync(const RKSyncPlayerCommand& command) {
  // A missing level and a negative one are both refused, before anything is changed. The
  // dereference of `command.level` further down relies on this check.
  if (command.level.value_or(-1) < 0) throw FormatError("The message about the player has no level");
  _dungeonSlotLevel = command.current_slots.dungeon_runs;
  _heroSlotLevel = command.current_slots.heroes;
  _craftSlotLevel = command.current_slots.craft;
  _player.SetExp(command.exp);
  _player.SyncMaxLevel(command.heroes_max_level);
  _player.SyncGuildCapacity(command.max_guild_capacity);
  _progress.ForceLevelUpToWithoutExpConsume(_player, *command.level);
  _dispatcher.DispatchCommand(RKSyncPlayerAvatar{.avatarItems = command.avatar});
  _dispatcher.DispatchCommand(RKSyncGameSettings{.data = command.settings});
  // Raised last, so that handlers find the experience, level and slots of this message already in
  // place.
  onPlayerInited.Raise(_player);
}

// ---- levels

void PlayerManager::OnChangeExp(int32_t delta) {
  _dispatcher.DispatchCommand(
      PlayerChangedExpTrigger{.absoluteExp = _player.experience(), .deltaExp = delta});
}

void PlayerManager::LevelUp(std::string_view, int32_t level) {
  // The number of tries is fixed at the start: from level 3 to level 5 there are two, and the
  // event is raised after each that succeeds. A failed try is logged and the loop goes on. A
  // target at or below the current level does nothing. The subtraction is done in 64 bits so that
  // it can't overflow.
  for (int64_t tries = int64_t(level) - _player.level(); tries > 0; --tries) {
    if (_progress.TryLevelUp(_player))
      onPlayerLevelUp.Raise(_player);
    else
      CustomLog::LogError(Format("player cant upgrade to level {0}", level));
  }
}

// ---- slots

const SlotLevel* PlayerManager::heroSlot() const {
  return FindSlotLevel(_slots, SlotTypes::Heroes, _heroSlotLevel);
}

const SlotLevel* PlayerManager::dungeonSlot() const {
  return FindSlotLevel(_slots, SlotTypes::DungeonRuns, _dungeonSlotLevel);
}

const SlotLevel* PlayerManager::craftSlot() const {
  return FindSlotLevel(_slots, SlotTypes::Craft, _craftSlotLevel);
}

const SlotLevel* PlayerManager::ExtractNextLevelSlot(std::string_view slotType, int32_t currentLevel) const {
  return NextSlotLevel(_slots, slotType, currentLevel);
}

// `level` refers to one of the slot level fields, and changes only after TryPay has succeeded.
// With no next level or an unsuitable deal type the player sees no warning; that is kept for a
// failed payment.
bool PlayerManager::BuyNextLevel(std::string_view slotType, int32_t& level, DealType dealType) {
  const SlotLevel* next = ExtractNextLevelSlot(slotType, level);
  std::optional<PriceContainer> price = next ? PriceOf(*next, dealType) : std::nullopt;
  if (!price) return false;
  if (!_prices.TryPay(*price)) {
    _dispatcher.DispatchCommand(gui::ShowWarningTrigger{.code = gui::GetWarningForDeal(dealType)});
    return false;
  }
  ++level;
  return true;
}

void PlayerManager::BuyNextHeroSlot(DealType dealType) {
  // The slot level has already gone up locally when this is sent, so a refusal can't simply be
  // ignored. The next OnSync replaces the local slot levels with the server's.
  if (BuyNextLevel(SlotTypes::Heroes, _heroSlotLevel, dealType))
    _server.SendTransactionToServer(RKBuyHeroSlot{.deal_type = dealType},
                                    {.ifRefused = IfRefused::connectAnew});
}

void PlayerManager::BuyNextDungeonSlot(DealType dealType, const Delegate<>& onSuccess) {
  if (!BuyNextLevel(SlotTypes::DungeonRuns, _dungeonSlotLevel, dealType)) return;
  _server.SendTransactionToServer(RKBuyDungeonSlotCommand{.deal_type = dealType},
                                  {.ifRefused = IfRefused::connectAnew});
  // Runs once the transaction has been handed over, and is not tied to the server's answer.
  onSuccess();
}

void PlayerManager::BuyNextCraftSlot(DealType dealType) {
  // Must be read before the purchase, because craftSlot() depends on the level that BuyNextLevel
  // raises. If the size goes from 2 to 4, two slots are added below; a missing level counts as
  // size 0.
  int32_t sizeBefore = SizeOf(craftSlot());
  if (!BuyNextLevel(SlotTypes::Craft, _craftSlotLevel, dealType)) return;
  _craft->AddNewCraftSlots(SizeOf(craftSlot()) - sizeBefore);
  _server.SendTransactionToServer(RKBuyCraftSlotCommand{.deal_type = dealType},
                                  {.ifRefused = IfRefused::connectAnew});
}

// ---- prestige

const PrestigeLevel* PlayerManager::GetPrestigeLevel() const {
  return _prestige.GetLevelForPrestige(_player.prestige());
}

const PrestigeLevel* PlayerManager::GetNextPrestigeLevel() const {
  return _prestige.GetNextLevelForPrestige(_player.prestige());
}

int32_t PlayerManager::GetCustomerLimit() const {
  const PrestigeLevel* level = GetPrestigeLevel();
  // One customer is always allowed on top of the two other parts. A static limit of 2 and a
  // prestige level with 5 customers give 8; without a prestige level the result is 3.
  return _player.staticCustomerLimit() + (level ? level->customers_count : 0) + 1;
}

}  // namespace player
