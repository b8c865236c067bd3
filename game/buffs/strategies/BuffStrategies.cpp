#include "game/buffs/strategies/BuffStrategies.h"

#include "core/container/LazyInjection.h"
#include "game/buffs/strategies/StorageBuffStrategy.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/dungeons/DropModifier.h"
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

// A strategy is made when a target first asks for its sum, which may be while the targets' service is being
// made. So each finds that service late; where there is none, there is nobody to tell.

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

template <class T>
void Tell(const FiltratedBuff<T>& buff, T& target) {
  if (buff.Accepts(target)) target.ModFunctionUpdated(buff.buffFunction);
}

// What `find()` gives for a buff without tags, or else `find(tag)` for each.
template <class T>
auto Concerned(const FiltratedBuff<T>& buff, auto find) {
  if (buff.tags.empty()) return find();
  decltype(find()) found;
  for (const std::string& tag : buff.tags)
    for (const auto& target : find(tag)) found.push_back(target);
  return found;
}

class InventoryBuffStrategy final : public StorageBuffStrategy<InventoryItem> {
  void UpdateModFunctionForItem(InventoryItem& item, ModFunction function) override {
    item.ModifyBuff(function,
                    GetModSum({item.ident(), item.subtype(), item.type(), GLOBAL_BUFF_TAG}, item, function));
  }

  // Goods are in stock, worn, or on the counter.
  void NotifyItemsAboutBuff(const FiltratedBuff<InventoryItem>& buff) override {
    if (_inventory) {
      auto find = [&](const auto&... tag) {
        if constexpr (sizeof...(tag) == 0)
          return _inventory->stacks();
        else
          return _inventory->GetStacksFor(std::string_view(tag...));
      };
      for (const auto& stack : Concerned(buff, find)) Tell(buff, *stack->item);
    }
    if (_characters)
      for (const auto& hero : std::vector(_characters->heroes())) {
        for (const auto& [slot, item] : hero->inventory()) Tell(buff, *item);
        if (!hero->inventory().empty()) hero->RefreshStatsAfterBuff();
      }
    if (_bubbles)
      for (const auto& bubble : std::vector(_bubbles->customersBubbles()))
        if (bubble && bubble->transaction() && bubble->transaction()->item())
          Tell(buff, *bubble->transaction()->item());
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

  void NotifyItemsAboutBuff(const FiltratedBuff<BlueprintItem>& buff) override {
    if (!_blueprints) return;
    auto find = [&](const auto&... tag) {
      return _blueprints->GetUnlockedBlueprints(std::string_view(tag)...);
    };
    for (const auto& blueprint : Concerned(buff, find)) Tell(buff, *blueprint);
  }

  LazyInjection<craft::IBlueprintManager> _blueprints;
};

class HeroBuffStrategy final : public StorageBuffStrategy<Hero> {
  void UpdateModFunctionForItem(Hero& hero, ModFunction function) override {
    hero.ModifyBuff(function,
                    GetModSum({hero.heroClass(), hero.archtype(), GLOBAL_BUFF_TAG}, hero, function));
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<Hero>& buff) override {
    if (!_characters) return;
    auto find = [&](const auto&... tag) {
      if constexpr (sizeof...(tag) == 0)
        return _characters->heroes();
      else
        return _characters->GetHeroes(tag...);
    };
    for (const auto& hero : Concerned(buff, find)) Tell(buff, *hero);
  }

  LazyInjection<heroes::ICharacterManager> _characters;
};

class MapItemBuffStrategy final : public StorageBuffStrategy<MapItemWrapper> {
  void UpdateModFunctionForItem(MapItemWrapper& item, ModFunction function) override {
    item.ModifyBuff(
        function, GetModSum({item.ident(), NameOf(item.template_().type), GLOBAL_BUFF_TAG}, item, function));
  }

  // Also those that fail its test: they may have passed it when they last asked.
  void NotifyItemsAboutBuff(const FiltratedBuff<MapItemWrapper>& buff) override {
    if (!_mapItems) return;
    auto find = [&](const auto&... tag) { return _mapItems->GetActiveShopItems(tag...); };
    for (const auto& item : Concerned(buff, find)) item->wrapper->ModFunctionUpdated(buff.buffFunction);
  }

  LazyInjection<shop::IMapItemManager> _mapItems;
};

// Factories and workers take only the buffs that name them.
class FactoryBuffStrategy final : public StorageBuffStrategy<IResourceFactory> {
  void UpdateModFunctionForItem(IResourceFactory& factory, ModFunction function) override {
    factory.ModifyBuff(function, GetModSum({factory.Ident()}, factory, function));
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<IResourceFactory>& buff) override {
    if (!_industries) return;
    for (IResourceFactory* factory : _industries->GetFactories()) Tell(buff, *factory);
  }

  LazyInjection<player::IIndustriesService> _industries;
};

class WorkerBuffStrategy final : public StorageBuffStrategy<Worker> {
  void UpdateModFunctionForItem(Worker& worker, ModFunction function) override {
    worker.ModifyBuff(function, GetModSum({worker.ident()}, worker, function));
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<Worker>& buff) override {
    if (!_workers) return;
    for (Worker* worker : std::vector(_workers->GetWorkers()))
      if (buff.tags.empty() || std::ranges::count(buff.tags, worker->ident())) Tell(buff, *worker);
  }

  LazyInjection<player::IWorkerService> _workers;
};

class PlayerBuffStrategy final : public StorageBuffStrategy<PlayerModel> {
  void UpdateModFunctionForItem(PlayerModel& model, ModFunction function) override {
    BuffDataSum sum = GetModSum({GLOBAL_BUFF_TAG}, model, function);
    model.ModifyBuff(function, sum);
    if (_player && &_player->GetPlayer() != &model) _player->GetPlayer().ModifyBuff(function, sum);
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<PlayerModel>& buff) override {
    if (_player) Tell(buff, _player->GetPlayer());
  }

  LazyInjection<player::IPlayerManager> _player;
};

class DungeonRoomBuffStrategy final : public StorageBuffStrategy<DungeonRoom> {
  void UpdateModFunctionForItem(DungeonRoom& room, ModFunction function) override {
    room.ModifyBuff(function, GetModSum({room.ident(), GLOBAL_BUFF_TAG}, room, function));
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<DungeonRoom>& buff) override {
    if (!_dungeons) return;
    auto find = [&](const auto&... tag) { return _dungeons->GetRooms(tag...); };
    for (const auto& room : Concerned(buff, find)) Tell(buff, *room);
  }

  LazyInjection<dungeons::IDungeonManager> _dungeons;
};

class DropModifierBuffStrategy final : public StorageBuffStrategy<DropModifier> {
  void UpdateModFunctionForItem(DropModifier& modifier, ModFunction function) override {
    modifier.ModifyBuff(function,
                        GetModSum({modifier.item, modifier.dungeon, GLOBAL_BUFF_TAG}, modifier, function));
  }

  void NotifyItemsAboutBuff(const FiltratedBuff<DropModifier>& buff) override {
    if (!_dungeons) return;
    auto find = [&](const auto&... tag) { return _dungeons->GetDropModifiers(tag...); };
    for (const auto& modifier : Concerned(buff, find)) Tell(buff, *modifier);
  }

  LazyInjection<dungeons::IDungeonManager> _dungeons;
};

}  // namespace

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
