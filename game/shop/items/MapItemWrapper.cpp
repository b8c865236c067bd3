/*
 * Derives a piece's level, size, position and upgrade state from its record and template. SetLevel
 * picks the level's entry, then CorrectGeometricByLvl sets the size and works out the position
 * again from the saved placement. An upgrade exists while the record has a duration and a non-zero
 * start time; the duration is 0 once the upgrade is complete. The buffed price and duration are
 * requested through callbacks, and ModifyBuff stores the results.
 */
#include "game/shop/items/MapItemWrapper.h"

#include <algorithm>

#include "game/buffs/RequestBuffs.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

// The logged delta is old minus new: a change from 100 to 90 logs 10. It is left blank if there
// was no old value, so it has to be logged before the assignment.
void Change(std::optional<double>& value, double to, const char* before, const char* after,
            const char* delta) {
  CustomLog::Log(Format("{0}{1}", before, value));
  CustomLog::Log(Format("{0}{1}", after, to));
  CustomLog::Log(Format("{0}{1}", delta, value ? NumberText(*value - to) : ""));
  value = to;
}

}  // namespace

MapItemWrapper::MapItemWrapper(MapItemPtr record, const MapItemTemplate& template_, int32_t mapSize_x)
    : id(record->id),
      layer(template_.layer),
      isInternal(template_.is_outside == 0),
      _template(template_),
      _mapSise_x(mapSize_x),
      _map_item(std::move(record)) {
  // `record` has been moved into `_map_item` by now, so only the field may be used. LevelUpTo
  // gives 0 if no level fits, and SetLevel then throws.
  SetLevel(template_.LevelUpTo(_map_item->level));
  if (const MapItemLevel* next = nextLvlTemplate()) {
    upgradeDurations.emplace([this] { CheckForBuffModification(ModFunction::buff_upgrade_duration); },
                             next->upgrade_time);
    upgPrice.emplace([this] { CheckForBuffModification(ModFunction::buff_upgrade_price); },
                     next->upgrade_price);
  }
}

MapItemWrapperPtr MapItemWrapper::TryCreate(const MapItemPtr& record, const MapItemTemplate* template_,
                                            int32_t mapSize_x) {
  if (!template_) {
    CustomLog::LogError("Can't find template for " + record->name);
    return nullptr;
  }
  if (!template_->GetByLevel(record->level))
    CustomLog::LogError(Format("Can't find level {0} of {1}", record->level, record->name));
  // Checked here so that a bad record gives null instead of the constructor's exception.
  if (template_->LevelUpTo(record->level) == 0) return nullptr;
  return std::make_shared<MapItemWrapper>(record, *template_, mapSize_x);
}

// ---- position

bool MapItemWrapper::IsPlacementChange(int32_t anchor_tile, int32_t rotation) const {
  const std::optional<Placement>& placement = _map_item->placement;
  // A stored piece counts as changed whatever the arguments are. The map isn't compared.
  return !placement || placement->anchor_id != anchor_tile || placement->rotation != rotation;
}

void MapItemWrapper::ChangeMapItemPlacement(int32_t anchor_id, int32_t rotation, const std::string& mapId) {
  _map_item->placement = Placement{mapId, anchor_id, rotation, layer};
  CorrectGeometricByLvl();
}

void MapItemWrapper::ChangePosition(Vector2 newPosition) {
  // `back` is the move in tiles with its sign turned, so the subtractions below bring the piece
  // towards `newPosition`. The record isn't touched, which lets RevertPositionOnStart undo a drag.
  Vector2 back = (mapPosition.visualPosition() - newPosition) / MapArithmetic::tileMultiplicator();
  mapPosition.gridPosition -= back;
  anchor_position -= {float(RoundToEven(back.x)), float(RoundToEven(back.y))};
}

void MapItemWrapper::RevertPositionOnStart() {
  // A stored piece has no placement to go back to, so its position stays as it is.
  if (isHidden()) return;
  anchor_position = MapArithmetic::TileToVector(_map_item->placement->anchor_id, _mapSise_x);
  mapPosition.rotation = _map_item->placement->rotation;
  CalculatePosition();
}

void MapItemWrapper::CalculatePosition() {
  // The centre depends on the anchor, the size and the rotation, so call this after changing one
  // of them directly.
  mapPosition.gridPosition = MapArithmetic::ShiftPositionByRotation(
      mapPosition.rotation, anchor_position, MapArithmetic::GetGridCenter(size, mapPosition.rotation));
}

void MapItemWrapper::CorrectGeometricByLvl() {
  // The size comes first because CalculatePosition, at the end of the next call, needs it. That
  // call also discards a drag that hasn't been saved.
  size = {float(_currentLvlTemplate->w), float(_currentLvlTemplate->h)};
  RevertPositionOnStart();
}

// ---- level

void MapItemWrapper::SetLevel(int32_t level) {
  // Looked up before any field changes, so the piece keeps its old level if this throws.
  const MapItemLevel* entry = _template.GetByLevel(level);
  if (!entry) throw ArgumentError(Format("{0} has no level {1}", ident(), level), "level");
  _lvl = level;
  _currentLvlTemplate = entry;
  CorrectGeometricByLvl();
}

bool MapItemWrapper::IsAvailableForUpgrade() const {
  using enum ShopItemType;
  ShopItemType type = _template.type;
  // Decided by type alone: true doesn't mean that there is a next level.
  return type == counter || type == showcase || type == chest || type == bucket || type == outpost_counter;
}

OrderedMap<int32_t, MapItemWrapper::VisualStage> MapItemWrapper::GetVisualTrioLvl() const {
  OrderedMap<int32_t, VisualStage> stages;
  for (int32_t number = 1; number < MaxLvl; ++number) {
    const MapItemLevel* level = _template.GetByLevel(number);
    // The first level found is kept even if its preview is hidden, so that the list has a start.
    // Later ones need a model that differs from the last one kept: models a, a, b, b at levels 1
    // to 4 give level 1 with index 1 and level 3 with index 2.
    if (level && (stages.empty() || (level->hide_preview != 1 &&
                                     level->template_name != stages.back().value.level->template_name)))
      stages.Set(number, {level, int32_t(stages.size()) + 1});
  }
  return stages;
}

OrderedMap<int32_t, const MapItemLevel*> MapItemWrapper::GetSlotsTrioLvl() const {
  OrderedMap<int32_t, const MapItemLevel*> stages;
  int32_t slots = 0;
  for (int32_t number = 1; number < MaxLvl; ++number) {
    const MapItemLevel* level = _template.GetByLevel(number);
    // Compares with the last level kept, starting from 0 slots: 0, 2, 2 and 3 slots at levels 1 to
    // 4 give levels 2 and 4.
    if (!level || level->hide_preview == 1 || level->slots_unlocked == slots) continue;
    slots = level->slots_unlocked;
    stages.Set(number, level);
  }
  return stages;
}

// ---- upgrades

std::optional<Vector2> MapItemWrapper::GetSizeExtension() const {
  const MapItemLevel* next = nextLvlTemplate();
  if (!upgComplete() || !next) return std::nullopt;
  // `size` is still that of the current level: growing from 1x1 to 2x1 gives (1, 0).
  Vector2 growth = Vector2{float(next->w), float(next->h)} - size;
  return growth == Vector2() ? std::nullopt : std::optional(growth);
}

void MapItemWrapper::UpgradeStart(double time, bool isInstant) {
  const MapItemLevel* next = nextLvlTemplate();
  _map_item->upgrade_start_time = time;
  // A duration of 0 makes upgComplete true at once, provided that `time` isn't 0.
  _map_item->upgrade_duration = isInstant || !next ? 0 : next->upgrade_time;
}

void MapItemWrapper::CompleteLvlUpdate() {
  // A start time of 0 means that there is no upgrade, so upgInProgress and upgComplete are both
  // false afterwards.
  _map_item->upgrade_start_time = 0;
  _map_item->upgrade_duration = 0;
  ModFunctionUpdated(ModFunction::buff_upgrade_duration);
}

void MapItemWrapper::ChangeUpgradeStartTime(double time) {
  Change(_map_item->upgrade_start_time, time, "Before start time ", "After start_time ", "Start_time delta ");
}

void MapItemWrapper::ChangeUpgradeDuration(double duration) {
  Change(_map_item->upgrade_duration, duration, "Before duration ", "After duration ", "Duration delta ");
}

// ---- the waiting time of workbenches, and the rewards of arcade machines

void MapItemWrapper::UpdatePlayerInteractionTimer(double serverTime, double cooldown) {
  _map_item->player_interaction_time = serverTime;
  _map_item->player_interaction_cooldown = cooldown;
}

void MapItemWrapper::AddRewardStash(std::span<const Reward> rewards) {
  RewardStash& stash = _map_item->reward_stash;
  // Counts the calls, not the rewards: adding 5 of the same item twice gives a count of 2 and one
  // entry of 10.
  ++stash.count;
  for (const Reward& reward : rewards) {
    auto same = std::ranges::find_if(stash.rewards, [&](const Reward& kept) {
      return kept.type == reward.type && kept.item == reward.item;
    });
    if (same != stash.rewards.end())
      same->AddCount(reward.count);
    else
      stash.rewards.push_back(reward);
  }
}

// ---- buffs

void MapItemWrapper::ModifySelf(ModFunction, int32_t, const Args&) {
  CustomLog::Log("ModifySelf not implemented of type MapItem BUFF");
}

void MapItemWrapper::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  using economy::LogicCalculator;
  if (function == ModFunction::buff_upgrade_price) {
    if (!upgPrice) return;
    // Starts from the source prices and not from the current ones, so that repeated requests don't
    // apply a buff twice. The duration below does the same.
    std::vector<PriceContainer> prices = upgPrice->sourceValue();
    for (PriceContainer& one : prices)
      one.count = ToInt64(LogicCalculator::CalculateValue(double(one.count), sum));
    upgPrice->SetValue(std::move(prices));
  } else if (function == ModFunction::buff_upgrade_duration) {
    if (upgradeDurations)
      upgradeDurations->SetValue(LogicCalculator::CalculateValue(upgradeDurations->sourceValue(), sum));
  } else {
    CustomLog::Log(Format("ModFuction {0} cant be used on element of type MapItem as BUFF", function));
  }
}

void MapItemWrapper::ModFunctionUpdated(ModFunction function) {
  if (function == ModFunction::buff_upgrade_duration && upgradeDurations) upgradeDurations->SetDirty();
}

void MapItemWrapper::CheckForBuffModification(ModFunction function) { buffs::RequestBuffs(*this, function); }

}  // namespace shop
