/*
 * Carries out what the player does with his characters: hiring, dismissing, names and looks,
 * ranks, gear, rest and perks. Changes to names, looks and gear take effect on the client at once,
 * and some come with an undo for a refusal. Paid actions test their conditions, take the price,
 * and hand the refund delegate to PendingPurchases along with the command. An empty delegate from
 * a payment means that nothing was taken, so no command is sent. Gear moves one piece at a time
 * between hero and stock through PutIntoStock and TakeFromStock.
 */
#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "core/localisation/Localized.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/economy/prices/IInventoryItemsPriceServiceExtension.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/RandomizeNameGenerator.h"
#include "game/heroes/roster/CharacterManager.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/scene/render/ReColorPalette.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes {

namespace {

using economy::PriceFactories;
using inventory::ConsumptionActionType;
using inventory::InventoryItem;
using inventory::ItemSource;

std::vector<std::string> IdentsOf(const Customisations& items) {
  std::vector<std::string> idents;
  for (const auto& item : items) idents.emplace_back(item->ident());
  return idents;
}

// The item goes out with a count of 1. Locking and unlocking leave source empty; it is set when
// gear is put on or taken off.
RKHeroGearChangeCommand GearChange(const Hero& hero, GearActionType type, const InventoryItem& item,
                                   uint32_t slot, std::optional<GearChangeSource> source = std::nullopt) {
  return {.ident = hero.uid(),
          .actions = {{.type = type, .item = item.ToRKInventoryItem(1), .slot = slot}},
          .source = source};
}

// Keys for PendingPurchases, which tells whether a purchase with the same key still waits for the server.
constexpr char Hiring[] = "hero";
constexpr char Healing[] = "healing";
// Hero 7 and slot 2 give "perk/7/2", so a waiting request blocks further ones for the same slot
// but not for the hero's other slots.
std::string PerkOf(uint32_t heroId, int32_t slot) { return Format("perk/{0}/{1}", heroId, slot); }

const PerkSlot* RequirePerkSlot(const Hero& hero, int32_t slot) {
  const PerkSlot* found = hero.FindPerkSlot(slot);
  if (!found) CustomLog::LogError(Format("Hero perk slot {0} not found", slot));
  return found;
}

}  // namespace

// ---- paying

Delegate<> CharacterManager::UseAutoConsumable(ConsumptionActionType action,
                                               const inventory::ConsumptionTarget& request) {
  // Uses one item of the first auto-apply kind in stock and returns the delegate that gives it
  // back. An empty result means that no item was used. If Use refuses, the search ends there and
  // later kinds aren't tried.
  Ref<inventory::ConsumptionAction> use = _consumables->GetConsumptionActionContext(action);
  for (const inventory::ConsumableWrapper& item : use->GetItemsFor({.IsAutoApply = true}))
    if (auto stack = _consumables->GetItem(item.ident()); stack && stack->count > 0) {
      if (!use->Use(*item.template_, request)) return {};
      return [item] {
        LazyInjection<inventory::IMiscItemsManager>()->AddItems(*item.template_, 1, ItemSource::Used);
      };
    }
  return {};
}

Delegate<> CharacterManager::TryPayHard(const PriceContainer& price) {
  // On success the price is already taken, and the caller must pass the refund on for the case
  // that the server refuses. An empty result means that the warning has been sent and the caller
  // should stop.
  if (auto refund = _prices.TryPay(price)) return refund;
  _dispatcher.DispatchCommand(gui::ShowWarningTrigger::Of(gui::WarningCode::not_enough_hard));
  CustomLog::LogError(Format("not enough {0}", price.item));
  return {};
}

// ---- hiring and dismissing

bool CharacterManager::BuyHero(const Hero& hero, std::string name, bool hardPrice, Delegate<bool> onFinish,
                               int32_t heroIndex) {
  // The tests come before the payment, so a return of false leaves the player's resources as they
  // were. In that case onFinish isn't called; after true it reports the server's answer later.
  if (_purchases->isUnderWay(Hiring)) return false;
  if (heroCount() >= heroLimit()) {
    CustomLog::LogError("Hero limit reached");
    return false;
  }
  RKBuyHeroCommand command{.class_ = hero.heroClass(),
                           .name = std::move(name),
                           .appearance = IdentsOf(hero.customisationItems()),
                           .deal_type = hardPrice ? DealType::deal_hard : DealType::deal_soft};
  if (!hero.colors().main.empty()) command.colors = hero.colors();
  const PriceContainer* price =
      hardPrice ? hero.template_().firstHardPrice() : hero.template_().GetPriceContainer(heroIndex);
  if (!price) {
    CustomLog::LogError(Format("Class {0} has no price for {1}", command.class_, command.deal_type));
    return false;
  }
  Delegate<> refund = _prices.TryPay(*price);
  if (!refund) {
    _shortages->ShowNotEnoughResources({price, 1});
    return false;
  }
  // Use the consumable only once the price is paid, so a shortage can't cost the player an item.
  // This must also come before the command is moved into Send. giveBack is empty if no item was
  // used.
  Delegate<> giveBack = UseAutoConsumable(ConsumptionActionType::GainPerkSlot, &command);
  auto refused = [onFinish, giveBack](const RKBuyHeroCommand&) {
    giveBack();
    onFinish(false);
  };
  _purchases->Send(Hiring, refund, std::move(command),
                   {.onCommit = [onFinish](const RKBuyHeroCommand&) { onFinish(true); },
                    .onRollback = refused,
                    .result = RKHeroCreatedCommand::COMMAND_NAME});
  return true;
}

void CharacterManager::RemoveHero(uint32_t uid) {
  HeroPtr hero = GetHero(uid);
  if (!hero) return;
  // The hero leaves the roster before the server answers. The rollback handler holds the pointer,
  // so the object lives on for TakeHeroBack.
  std::erase(_heroes, hero);
  _server.SendTransactionToServer(
      RKRemoveHeroCommand{.ident = uid},
      {.onRollback = {this, [this, hero](const RKRemoveHeroCommand&) { TakeHeroBack(hero); }}});
  // The hero object keeps its inventory although the pieces go to stock. TakeHeroBack reads it to
  // know what to fetch again.
  for (const auto& [slot, item] : Gear(hero->inventory())) PutIntoStock(*item);
  _dispatcher.DispatchCommand(HeroLevelChangedTrigger());
  onHeroRemoved.Shoot(hero);
  _badges.Dispose(*hero);
  // The dismissed hero may have been the last one at the level cap, so the boot camp may no longer
  // need its badge.
  _badges.TryRefreshBootCampCapNotification();
}

// Undoes a dismissal that the server has refused. Gear that was sold meanwhile is lost.
void CharacterManager::TakeHeroBack(const HeroPtr& hero) {
  CustomLog::LogWarning("Add hero");
  // The hero may be in the roster again by now. Adding him twice would also take his gear from
  // stock twice.
  if (FindHero(hero->uid())) return;
  _heroes.push_back(hero);
  // Loop over a copy, because RemoveItem changes the hero's inventory.
  for (const auto& [slot, item] : Gear(hero->inventory())) {
    if (_inventory.GetStackFor(*item))
      TakeFromStock(*item);
    else
      hero->RemoveItem(slot);
  }
  // Restore looks for characters at the cap in the roster, so the hero must already be back in it.
  _badges.Restore(*hero);
  onCharacterChanged.Shoot(hero);
  _dispatcher.DispatchCommand(
      gui::ShowWarningTrigger{.code = localisation::Localized("error/message/default")});
}

// ---- name and looks

void CharacterManager::RenameHero(uint32_t uid, std::string name) {
  HeroPtr hero = GetHero(uid);
  if (!hero) return;
  // The old name is copied here, before Rename overwrites it below.
  auto undo = [this, hero, oldName = hero->name()](const RKRenameHeroCommand&) {
    hero->Rename(oldName);
    onCharacterChanged.Shoot(hero);
    _dispatcher.DispatchCommand(
        gui::ShowWarningTrigger{.code = localisation::Localized("error/message/default")});
  };
  hero->Rename(name);
  _server.SendTransactionToServer(RKRenameHeroCommand{.uid = uid, .name = std::move(name)},
                                  {.onRollback = {this, undo}});
}

void CharacterManager::ChangeHeroAppearance(uint32_t uid, Customisations customisationItems,
                                            HeroColorData colors) {
  HeroPtr hero = GetHero(uid);
  if (!hero) return;
  hero->SetColors(std::move(colors));
  hero->SetCustomisations(std::move(customisationItems));
  _server.SendTransactionToServer(
      RKHeroAppearenceChangeCommand{
          .uid = uid, .appearance = IdentsOf(hero->customisationItems()), .colors = hero->colors()},
      {});
}

// The server may send a hero without a name or looks, for example as a reward. The client then chooses them.
void CharacterManager::CustomiseAtRandom(Hero& hero, const RKHero& record) {
  RKHeroAppearenceChangeCommand command{.uid = hero.uid()};
  if (record.appearance.empty()) {
    // Only the colour is drawn at random; the customisations sent are those the hero already has.
    // If there is no colour to draw, command.colors stays unset.
    const auto* color = _customisation->GetRandomColorFor(customisation::CustomizationObjectType::heroes);
    hero.SetColors({.main = color ? color->name : ""});
    command.appearance = IdentsOf(hero.customisationItems());
    if (color) command.colors = hero.colors();
  }
  if (hero.name().empty()) {
    hero.Rename(_names->GetHeroRandomName(hero.isFemale(), ""));
    command.name = hero.name();
  }
  _server.SendCommandToServer(std::move(command));
}

// ---- champions

void CharacterManager::RankUpChampion(uint32_t uid) {
  ChampionPtr champion = GetChampion(uid);
  if (!champion) return;
  const int32_t rank = champion->rank() + 1;
  const MilestoneData* next = champion->GetRankMilestoneData(rank);
  if (!next) return CustomLog::LogError(Format("Champion {0} has no rank {1}", uid, rank));
  // Reaching the goal exactly is enough: with a goal of 50, 50 passes and 49 is refused.
  if (int64_t(champion->rankExp()) < next->goal)
    return CustomLog::LogError(Format("Not enough rankExp for next rank {0}", rank));

  // RankUpIternl calls listeners, which may send requests about the champion. So first make him ready, and
  // send the request for his new rank.
  if (rank == 1) champion->status().state = CharacterState::Ready;
  // There is no undo for the new rank here; after a refusal the client connects anew.
  _server.SendTransactionToServer(RKRankUpChampionCommand{.ident = uid},
                                  {.ifRefused = IfRefused::connectAnew});
  RankUpIternl(champion, rank, true, rank - 1);
}

void CharacterManager::ChangeCampionSkin(uint32_t uid, std::string skin) {
  ChampionPtr champion = GetChampion(uid);
  if (!champion) return;
  champion->SetSkin(skin);
  _server.SendTransactionToServer(RKChooseSkinChampionCommand{.ident = uid, .skin = std::move(skin)}, {});
}

// ---- gear

void CharacterManager::PutIntoStock(const InventoryItem& item) {
  // Template, rarity, enchant and socket describe a piece. TakeFromStock must name the same four,
  // or it would take out something other than what was put in.
  _inventory.AddItemToInventory(item.template_(), 1, ItemSource::HeroGear, item.rarity(), item.enchant(),
                                item.socket());
}

void CharacterManager::TakeFromStock(const InventoryItem& item) {
  _inventory.RemoveItemFromInventory(item.template_(), 1, ItemSource::HeroGear, item.rarity(), item.enchant(),
                                     item.socket());
}

void CharacterManager::ChangeHeroGear(uint32_t uid, uint32_t slot, ItemPtr newInventoryItem,
                                      bool isOptimize) {
  // A null newInventoryItem only empties the slot. The stock is tested before the old piece goes
  // back, so a piece equal to the worn one counts only if another is in stock.
  HeroPtr hero = GetHero(uid);
  if (!hero) return;
  ItemPtr item;
  if (const InventoryItem* wanted = newInventoryItem.get()) {
    if (!_inventory.GetStackFor(*wanted))
      return CustomLog::LogError(Format("There is no {0} in stock for hero {1}", wanted->ident(), uid));
    // The hero gets a copy. The object in stock stands for all equal items there, and it may be locked.
    item = _inventory.CreateItemPreview(wanted->template_(), wanted->rarity(), wanted->enchant(),
                                        wanted->socket());
  }

  const GearChangeSource source = isOptimize ? GearChangeSource::optimize : GearChangeSource::manual;
  // The server gets the removal before the addition. Swapping a worn axe for a sword adds one axe
  // to the stock and then takes one sword out of it.
  if (ItemPtr old = hero->GetItemInSlot(slot)) {
    _server.SendTransactionToServer(GearChange(*hero, GearActionType::remove, *old, slot, source), {});
    PutIntoStock(*old);
  }
  hero->ReplaceItem(slot, item);
  if (!item) return;
  TakeFromStock(*item);
  _server.SendTransactionToServer(GearChange(*hero, GearActionType::add, *item, slot, source), {});
}

void CharacterManager::ChangeHeroGear(uint32_t heroId, Gear newInventoryItems, bool isOptimize) {
  HeroPtr hero = GetHero(heroId);
  if (!hero) return;
  for (const auto& [slot, item] : newInventoryItems) {
    // The overload for one slot doesn't test the tier, so it is tested here. Slots handled before
    // the throw keep their new gear. A null item passes and empties its slot.
    if (item && item->tier() > hero->tier())
      throw InvalidOperationError(
          Format("Can't equip item with tier {0} (Hero max tier level {1})", item->tier(), hero->tier()));
    ChangeHeroGear(heroId, slot, item, isOptimize);
  }
}

void CharacterManager::LockHeroGear(uint32_t uid, uint32_t slot, ItemPtr inventoryItem, bool isLock) {
  HeroPtr hero = GetHero(uid);
  if (!hero || !inventoryItem) return;
  hero->LockGear(slot, isLock);
  _server.SendTransactionToServer(
      GearChange(*hero, isLock ? GearActionType::lock : GearActionType::unlock, *inventoryItem, slot), {});
  if (ItemPtr worn = hero->GetItemInSlot(slot)) worn->SetLock(isLock);
}

// ---- rest

void CharacterManager::SkipRestForSingleCharacterByPrice(Character& character) {
  if (character.status().state != CharacterState::Resting) return;
  // The price comes from the resting character, so it must be worked out before his rest ends
  // below.
  const PriceContainer price = PriceFactories::FromSkipRest(character);
  Delegate<> refund = _prices.TryPay(price);
  if (!refund) {
    _shortages->ShowNotEnoughResources({&price, 1});
    return CustomLog::LogError(Format("not enough {0}", price.count));
  }
  RKHealCharacterCommand command;
  command.Init(character.uid(), character.characterType(), DealType::deal_hard);
  command.AddPrice(price);
  // SkipRestForSingleCharacterUnpaid runs here, when the lambda is created, and not when it is
  // called. So the character is ready at once, and the lambda holds the undo for a refusal.
  auto restAgain = [undo = SkipRestForSingleCharacterUnpaid(character)](const auto&) { undo(); };
  _purchases->Send(Healing, refund, std::move(command), {.onRollback = restAgain});
}

void CharacterManager::SkipRestForAllCharactersByPrice() {
  const std::vector<CharacterPtr> resting = GetAllRestingCharacters();
  if (resting.empty()) return;
  const PriceContainer price = PriceFactories::FromSkipRest(resting);
  Delegate<> refund = TryPayHard(price);
  if (!refund) return;
  RKHealAllCharactersCommand command;
  command.Init(DealType::deal_hard);
  command.AddPrice(price);
  auto restAgain = [undo = SkipRestForAllCharactersUnpaid()](const auto&) { undo(); };
  _purchases->Send(Healing, refund, std::move(command), {.onRollback = restAgain});
}

Delegate<> CharacterManager::SkipRestForSingleCharacterUnpaid(Character& character) {
  CharacterStatus& status = character.status();
  if (status.state != CharacterState::Resting) return {};
  // Keep the uid and type and not a reference, because a sync can replace the object before the
  // undo runs. The times must be copied before SetReadyState.
  auto restAgain = [this, uid = character.uid(), type = character.characterType(),
                    start = status.stateStartTime, end = status.stateEndTime, run = status.runId] {
    CharacterPtr character = GetCharacter(uid, type);
    // If the character has started something else since, his new state wins.
    if (!character || character->status().state != CharacterState::Ready) return;
    // The old times return, not a fresh rest. If a rest from 100 to 400 is skipped at 250 and
    // refused at 260, it still ends at 400, with 140 to go.
    character->status().SetRestStatus(start, end, run);
    onCharacterChanged.Shoot(character);
  };
  status.SetReadyState();
  return {this, restAgain};
}

Delegate<> CharacterManager::SkipRestForAllCharactersUnpaid() {
  std::vector<Delegate<>> rests;
  for (const CharacterPtr& character : GetAllRestingCharacters())
    rests.push_back(SkipRestForSingleCharacterUnpaid(*character));
  if (rests.empty()) return {};
  return [rests] {
    for (const Delegate<>& restAgain : rests) restAgain();
  };
}

// ---- perks

bool CharacterManager::IsPerkUnderWay(uint32_t heroId, int32_t slot) const {
  return _purchases->isUnderWay(PerkOf(heroId, slot));
}

bool CharacterManager::CreateReRollHeroPerkRequest(int32_t slot, const Hero& hero) {
  const PerkSlot* perkSlot = RequirePerkSlot(hero, slot);
  if (!perkSlot || IsPerkUnderWay(hero.uid(), slot)) return false;
  Delegate<> refund = TryPayHard(PriceFactories::FromPerkReRoll(perkSlot->hardReRolls));
  if (!refund) return false;
  // Drop the old offer only after the payment, so that a shortage leaves it open to the player.
  DropRolledPerks(hero.uid(), slot);
  _purchases->Send(PerkOf(hero.uid(), slot), refund,
                   RKHeroesCreatePerkRequestCommand{.uid = hero.uid(), .slot = slot},
                   {.result = RKHeroesRolledPerksCommand::COMMAND_NAME});
  return true;
}

// The result points into _rolledPerks, so use it before that list changes. An unknown id gives
// null, which the callers answer with false.
const RolledPerks* CharacterManager::FindRolledPerks(std::string_view requestId) const {
  auto request = std::ranges::find(_rolledPerks, requestId, &RolledPerks::requestId);
  if (request != _rolledPerks.end()) return &*request;
  CustomLog::LogError(Format("Can't find rolled perk with request id: {0}", requestId));
  return nullptr;
}

bool CharacterManager::RefreshHeroPerk(std::string requestId, Delegate<> onRefused) {
  const RolledPerks* offer = FindRolledPerks(requestId);
  if (!offer || IsPerkUnderWay(offer->characterId, int32_t(offer->slotId))) return false;
  const std::string key = PerkOf(offer->characterId, int32_t(offer->slotId));
  Delegate<> refund = TryPayHard(PriceContainer::FromResource(offer->nextRollPrice, ResourceType::hard));
  if (!refund) return false;
  _purchases->Send(key, refund, RKHeroesProcessPerkRequestCommand{.id_request = std::move(requestId)},
                   {.onRollback = [onRefused](const auto&) { onRefused(); },
                    .result = RKHeroesRolledPerksCommand::COMMAND_NAME});
  return true;
}

bool CharacterManager::FinishPerkSelection(std::string requestId, std::string perkId, Delegate<> onRefused) {
  const RolledPerks* offer = FindRolledPerks(requestId);
  if (!offer || IsPerkUnderWay(offer->characterId, int32_t(offer->slotId))) return false;
  // The choice is free, so the refund is empty. It still goes through PendingPurchases, so that
  // its key blocks other requests for the slot until the server answers.
  _purchases->Send(
      PerkOf(offer->characterId, int32_t(offer->slotId)), {},
      RKHeroesFinishPerkRequestCommand{.id_request = std::move(requestId), .id_perk = std::move(perkId)},
      {.onRollback = [onRefused](const auto&) { onRefused(); },
       .result = RKHeroesNewPerkCommand::COMMAND_NAME});
  return true;
}

bool CharacterManager::ReRollHeroPerk(int32_t slot, const Hero& hero) {
  const PerkSlot* perkSlot = RequirePerkSlot(hero, slot);
  if (!perkSlot || IsPerkUnderWay(hero.uid(), slot)) return false;
  const std::string key = PerkOf(hero.uid(), slot);
  // Build the command first, because the consumable is used on it. A consumable comes before hard
  // currency, and just one of the two pays: with a consumable, giveBack takes the place of the
  // refund.
  RKHeroSetPerkCommand byConsumable{.uid = hero.uid(), .slot = slot};
  if (Delegate<> giveBack = UseAutoConsumable(ConsumptionActionType::GainPerk, &byConsumable))
    _purchases->Send(key, giveBack, std::move(byConsumable),
                     {.result = RKHeroesNewPerkCommand::COMMAND_NAME});
  else if (Delegate<> refund = TryPayHard(PriceFactories::FromPerkReRoll(perkSlot->hardReRolls)))
    _purchases->Send(key, refund, RKHeroesRerollPerkCommand{.uid = hero.uid(), .slot = slot},
                     {.result = RKHeroesNewPerkCommand::COMMAND_NAME});
  else
    return false;
  return true;
}

}  // namespace heroes
