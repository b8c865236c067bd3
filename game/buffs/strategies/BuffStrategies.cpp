/*
 * Implements a buff strategy for each class of target. UpdateModFunctionForItem serves one target:
 * it gives the target's tags to GetModSum and passes the sum to ModifyBuff. TellTargets goes the
 * other way after a buff has changed: it walks through the targets that the owning services know
 * and calls ModFunctionUpdated, and a target can then ask for a new sum through RequestBuffs. The
 * base class stores the buffs, so the classes here hold only lazy references to services, and they
 * skip the notification if a service isn't available.
 */
#include "game/buffs/strategies/BuffStrategies.h"

#include "core/container/LazyInjection.h"
#include "game/buffs/strategies/StorageBuffStrategy.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/dungeons/DropModifiers.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "game/shop/items/IMapItemManager.h"

// The service that owns a strategy's targets may create the strategy in its own constructor, because new
// targets ask for their buffs. So the strategy looks up the service only when it first notifies the targets.

namespace buffs {

namespace {

using craft::BlueprintItem;
using dungeons::DropModifier;
using dungeons::DungeonRoom;
using heroes::Hero;
using inventory::InventoryItem;
using player::IResourceFactory;
using player::PlayerModel;
using player::Worker;
using shop::MapItemWrapper;

// Loops over a copy of the list, so the loop stays valid if a target's reaction adds to the
// original list or removes from it.
void Tell(const auto& targets, ModFunction function) {
  for (const auto& target : std::vector(targets)) target->ModFunctionUpdated(function);
}

class InventoryBuffStrategy final : public StorageBuffStrategy<InventoryItem> {
  void UpdateModFunctionForItem(InventoryItem& item, ModFunction function) override {
    // GLOBAL_BUFF_TAG brings in the buffs that were stored without tags. The other tags let a buff
    // aim at one item, a subtype or a whole type.
    item.ModifyBuff(function,
                    GetModSum({item.ident(), item.subtype(), item.type(), GLOBAL_BUFF_TAG}, item, function));
  }

  // Notifies the goods in stock, the goods that heroes wear, and the goods in the customers' offers.
  void TellTargets(ModFunction function) override {
    // Each of the three services is checked separately, so the absence of one doesn't keep the
    // other goods from being notified.
    if (_inventory)
      for (const auto& stack : std::vector(_inventory->stacks())) stack->item->ModFunctionUpdated(function);
    if (_characters)
      for (const auto& hero : std::vector(_characters->heroes())) {
        for (const auto& [slot, item] : hero->inventory()) item->ModFunctionUpdated(function);
        // Runs after the inner loop, when all worn goods know of the change, and once per hero:
        // five worn goods give five notifications but one refresh. A hero without goods is
        // skipped, because nothing that he wears has changed.
        if (!hero->inventory().empty()) hero->RefreshStatsAfterBuff();
      }
    // A bubble can be null, can lack a transaction, or can have one without an item, so each step
    // is checked before the next.
    if (_bubbles)
      for (const auto& bubble : std::vector(_bubbles->customersBubbles()))
        if (bubble && bubble->transaction() && bubble->transaction()->item())
          bubble->transaction()->item()->ModFunctionUpdated(function);
  }

  LazyInjection<inventory::IInventoryManager> _inventory;
  LazyInjection<heroes::ICharacterManager> _characters;
  LazyInjection<customers::CustomersTransactionBubbles> _bubbles;
};

class BlueprintBuffStrategy final : public StorageBuffStrategy<BlueprintItem> {
  void UpdateModFunctionForItem(BlueprintItem& item, ModFunction function) override {
    item.ModifyBuff(function,
                    GetModSum({item.ident(), item.subtype(), item.type(), GLOBAL_BUFF_TAG}, item, function));
  }

  void TellTargets(ModFunction function) override {
    // Only unlocked blueprints are notified. Another blueprint still gets the current sum if it
    // asks through RequestBuffs.
    if (_blueprints) Tell(_blueprints->GetUnlockedBlueprints(), function);
  }

  LazyInjection<craft::IBlueprintManager> _blueprints;
};

class HeroBuffStrategy final : public StorageBuffStrategy<Hero> {
  void UpdateModFunctionForItem(Hero& hero, ModFunction function) override {
    // A buff tagged with a different class or archtype is never visited, so its predicate isn't
    // run for this hero.
    hero.ModifyBuff(function,
                    GetModSum({hero.heroClass(), hero.archtype(), GLOBAL_BUFF_TAG}, hero, function));
  }

  void TellTargets(ModFunction function) override {
    if (_characters) Tell(_characters->heroes(), function);
  }

  LazyInjection<heroes::ICharacterManager> _characters;
};

class MapItemBuffStrategy final : public StorageBuffStrategy<MapItemWrapper> {
  void UpdateModFunctionForItem(MapItemWrapper& item, ModFunction function) override {
    // The type is an enum, but the storage files buffs by text, hence NameOf. GetModSum takes
    // views of the tags and doesn't keep them, so temporary strings only need to last until the
    // call ends.
    item.ModifyBuff(
        function, GetModSum({item.ident(), NameOf(item.template_().type), GLOBAL_BUFF_TAG}, item, function));
  }

  void TellTargets(ModFunction function) override {
    if (!_mapItems) return;
    // Items without a wrapper are passed over, because the wrapper is the object that receives the
    // buffs.
    for (const auto& item : _mapItems->GetAllMapItems())
      if (item->wrapper) item->wrapper->ModFunctionUpdated(function);
  }

  LazyInjection<shop::IMapItemManager> _mapItems;
};

// Factories and workers don't have GLOBAL_BUFF_TAG, so a buff without tags applies to none of them.
class FactoryBuffStrategy final : public StorageBuffStrategy<IResourceFactory> {
  void UpdateModFunctionForItem(IResourceFactory& factory, ModFunction function) override {
    // The single tag matches the "ident" values that BuffFactory uses as a factory buff's tags.
    factory.ModifyBuff(function, GetModSum({factory.Ident()}, factory, function));
  }

  void TellTargets(ModFunction function) override {
    if (_industries) Tell(_industries->GetFactories(), function);
  }

  LazyInjection<player::IIndustriesService> _industries;
};

class WorkerBuffStrategy final : public StorageBuffStrategy<Worker> {
  void UpdateModFunctionForItem(Worker& worker, ModFunction function) override {
    // A worker is found by ident only; further conditions of the buff are left to its predicate.
    worker.ModifyBuff(function, GetModSum({worker.ident()}, worker, function));
  }

  void TellTargets(ModFunction function) override {
    if (_workers) Tell(_workers->GetWorkers(), function);
  }

  LazyInjection<player::IWorkerService> _workers;
};

// Serves the player, a single object, so there is no list to copy or walk through.
class PlayerBuffStrategy final : public StorageBuffStrategy<PlayerModel> {
  void UpdateModFunctionForItem(PlayerModel& model, ModFunction function) override {
    BuffDataSum sum = GetModSum({GLOBAL_BUFF_TAG}, model, function);
    model.ModifyBuff(function, sum);
    // If a model other than the player manager's own asks, both get the sum. The addresses are
    // compared so that the manager's model doesn't receive the same sum twice.
    if (_player && &_player->GetPlayer() != &model) _player->GetPlayer().ModifyBuff(function, sum);
  }

  void TellTargets(ModFunction function) override {
    if (_player) _player->GetPlayer().ModFunctionUpdated(function);
  }

  LazyInjection<player::IPlayerManager> _player;
};

class DungeonRoomBuffStrategy final : public StorageBuffStrategy<DungeonRoom> {
  void UpdateModFunctionForItem(DungeonRoom& room, ModFunction function) override {
    // A buff can name a single room by its ident, or reach all rooms by having no tags.
    room.ModifyBuff(function, GetModSum({room.ident(), GLOBAL_BUFF_TAG}, room, function));
  }

  void TellTargets(ModFunction function) override {
    if (!_dungeons) return;
    for (const auto& dungeon : _dungeons->GetDungeons())
      for (const auto& [name, room] : dungeon->rooms()) room->ModFunctionUpdated(function);
  }

  LazyInjection<dungeons::IDungeonManager> _dungeons;
};

class DropModifierBuffStrategy final : public StorageBuffStrategy<DropModifier> {
  void UpdateModFunctionForItem(DropModifier& modifier, ModFunction function) override {
    // With the item and the dungeon as separate tags, a buff can cover one item in all dungeons or
    // all items in one dungeon.
    modifier.ModifyBuff(function,
                        GetModSum({modifier.item, modifier.dungeon, GLOBAL_BUFF_TAG}, modifier, function));
  }

  void TellTargets(ModFunction function) override {
    if (!_dungeons) return;
    // The modifiers belong to the dungeons, so the strategy reaches them through each dungeon in
    // turn.
    for (const auto& dungeon : _dungeons->GetDungeons())
      for (const auto& [item, modifier] : dungeon->dropModifiers().all())
        modifier->ModFunctionUpdated(function);
  }

  LazyInjection<dungeons::IDungeonManager> _dungeons;
};

}  // namespace

// The interface's template argument must be the class that the target passes to RequestBuffs. If a
// class has no entry here, RequestBuffs reports no error and gives the target an empty sum.
void RegisterBuffStrategies(core::IIoC& ioc) {
  ioc.Register<IBuffStrategy<InventoryItem>, InventoryBuffStrategy>();
  ioc.Register<IBuffStrategy<BlueprintItem>, BlueprintBuffStrategy>();
  ioc.Register<IBuffStrategy<Hero>, HeroBuffStrategy>();
  ioc.Register<IBuffStrategy<MapItemWrapper>, MapItemBuffStrategy>();
  ioc.Register<IBuffStrategy<IResourceFactory>, FactoryBuffStrategy>();
  ioc.Register<IBuffStrategy<Worker>, WorkerBuffStrategy>();
  ioc.Register<IBuffStrategy<PlayerModel>, PlayerBuffStrategy>();
  ioc.Register<IBuffStrategy<DungeonRoom>, DungeonRoomBuffStrategy>();
  ioc.Register<IBuffStrategy<DropModifier>, DropModifierBuffStrategy>();
}

}  // namespace buffs
