/*
 * Turns a Buff into the instance that a strategy stores. The target type in the template selects
 * the target class and its filter, whose tags and secondary conditions go into the instance; then
 * the ids, function, values and expiry time are filled in. BuffFactory::Create casts the result to
 * the class the strategy asked for, so the class chosen here decides which strategy accepts the
 * buff.
 */
#include "game/buffs/strategies/BuffFactory.h"

#include "game/buffs/strategies/BuffTargets.h"
#include "game/craft/blueprints/BlueprintFilter.h"
#include "game/data/heroes/BuffTemplate.h"
#include "game/dungeons/DungeonFilters.h"
#include "game/heroes/HeroFilter.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/player/industries/ResourceFactoryFilter.h"
#include "game/player/workers/Worker.h"
#include "game/shop/items/MapItemsFilter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace buffs {

namespace {

template <class T, class Filter>
std::shared_ptr<FiltratedBuff<T>> FilteredBy(Filter filter) {
  auto buff = std::make_shared<FiltratedBuff<T>>();
  buff->tags = filter.tags;
  // Without secondary filters the predicate stays empty, which Accepts treats as a pass. The
  // lambda keeps its own copy of the filter, because it is called long after this function has
  // returned.
  if (filter.HasSecondaryFilters())
    buff->secondaryFilterPredicate = [filter](const T& target) {
      return filter.FitsSecondaryFilters(target);
    };
  return buff;
}

std::shared_ptr<BuffInstance> Filtered(const BuffTemplate& template_) {
  const Filters& filters = template_.filters;
  switch (template_.target) {
    case ModTargetType::inv_item:
      return FilteredBy<inventory::InventoryItem>(inventory::InventoryFilter(filters));
    case ModTargetType::blueprint:
      return FilteredBy<craft::BlueprintItem>(craft::BlueprintFilter(filters));
    case ModTargetType::map_item:
      return FilteredBy<shop::MapItemWrapper>(shop::MapItemsFilter(filters));
    case ModTargetType::hero:
    case ModTargetType::character_exp:
      return FilteredBy<heroes::Hero>(heroes::HeroFilter(filters));
    case ModTargetType::factory: {
      auto buff = FilteredBy<player::IResourceFactory>(player::ResourceFactoryFilter(filters));
      const std::vector<std::string>* idents = filters.Find("ident");
      // FactoryBuffStrategy looks buffs up by Ident() alone, so the "ident" values replace the
      // tags taken from the filter.
      buff->tags = idents ? *idents : std::vector<std::string>();
      return buff;
    }
    case ModTargetType::worker:
      return FilteredBy<player::Worker>(player::WorkerFilter(filters));
    case ModTargetType::dungeon_room:
      return FilteredBy<dungeons::DungeonRoom>(dungeons::DungeonRoomFilter(filters));
    case ModTargetType::reagent_modifier:
      return FilteredBy<dungeons::DropModifier>(dungeons::DropModifierFilter(filters));
    case ModTargetType::player:
      // No filters are read here: the buff has no tags and no predicate, so it is stored under the
      // global tag.
      return std::make_shared<FiltratedBuff<player::PlayerModel>>();
    case ModTargetType::dungeon:
    case ModTargetType::champion:
      break;
  }
  CustomLog::LogError(Format("Cant create buff of type {0}", template_.target));
  return nullptr;
}

}  // namespace

// The uid and the source stay as they are, because the strategy has stored this instance under its
// uid.
void BuffInstance::ReplaceBy(const BuffInstance& other) {
  buffFunction = other.buffFunction;
  buffData = other.buffData;
  expTime = other.expTime;
}

void BuffInstance::PrintBuff() const {
  CustomLog::LogDebug(
      Format("==BUFF: {0} [{2}] ==\nuid: {0}\nsourceIdent: {1}\nmodFunc: {2}\nvalues: {3}\nexpTime: {4}\n",
             uid, sourceIdent, buffFunction, buffData.ToServiceString(), expTime));
}

std::shared_ptr<BuffInstance> BuffFactory::CreateForItsTarget(const Buff& buff) {
  std::shared_ptr<BuffInstance> instance = Filtered(*buff.template_);
  // A null result survives the cast in Create, and the strategies then ignore the buff.
  if (!instance) return nullptr;
  instance->uid = buff.CreateUId();
  instance->sourceIdent = buff.CreateSourceIdentCode();
  instance->buffFunction = buff.template_->func_name;
  instance->buffData = BuffData(buff.value);
  instance->expTime = buff.expireTime;
  return instance;
}

}  // namespace buffs
