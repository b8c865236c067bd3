#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "game/buffs/IModifyAgent.h"
#include "game/data/shop/MapItem.h"
#include "game/data/shop/MapItemTemplate.h"
#include "game/economy/values/ModValue.h"
#include "game/shop/MapPointers.h"
#include "game/shop/grid/MapPosition.h"

namespace shop {

// A piece of furniture, placed or stored: the server's record, its template, and values calculated from both.
// Changes are also written into the record, except a new level: the record keeps its old `level`.
class MapItemWrapper final : public buffs::IModifyAgent {
 public:
  static constexpr int32_t MaxLvl = 15;

  // Throws an ArgumentError if the template has neither the record's level nor a lower one.
  MapItemWrapper(MapItemPtr record, const MapItemTemplate& template_, int32_t mapSize_x);
  // For records from the server. If the template lacks the record's level, logs an error and uses the next
  // lower level. Returns null if there is none, or if `template_` is null.
  static MapItemWrapperPtr TryCreate(const MapItemPtr& record, const MapItemTemplate* template_,
                                     int32_t mapSize_x);

  const std::string id;
  const int32_t layer;
  const bool isInternal;
  std::vector<PriceContainer> price;  // what one more piece of this kind costs
  std::string salt;                   // for a new piece: the text from which the client has made the id

  const std::string& ident() const { return _template.name; }
  const MapItemTemplate& template_() const { return _template; }
  const MapItem& mapItem() const { return *_map_item; }
  // The template of the piece's 3D model.
  const std::string& templateName() const { return _currentLvlTemplate->template_name; }
  int32_t map_item_limit_amount() const { return _template.map_item_limit_amount; }
  int32_t minLimit() const { return _template.limits.min; }
  int32_t maxLimit() const { return _template.limits.max; }
  // The goods on display, for a piece in another player's shop.
  std::vector<MapItemInventoryItem>& item() { return _map_item->items; }

  // ---- position. While the player drags the piece, the server's record still has the old position.
  Vector2 size;
  Vector2 anchor_position;
  MapPosition mapPosition;  // the centre of the piece

  bool isHidden() const { return !_map_item->placement; }  // whether the piece is in storage
  bool IsPlacedOn(std::string_view mapId) const {
    return !isHidden() && _map_item->placement->map_id == mapId;
  }
  bool IsPlacementChange(int32_t anchor_tile, int32_t rotation) const;
  void ChangeMapItemPlacement(int32_t anchor_id, int32_t rotation, const std::string& mapId);
  void HideMapItem() { _map_item->placement.reset(); }
  // `newPosition` is x and z in the world. The anchor moves by whole tiles.
  void ChangePosition(Vector2 newPosition);
  void RevertPositionOnStart();
  void CalculatePosition();
  void CorrectGeometricByLvl();

  // ---- level
  int32_t currentLvl() const { return _lvl; }
  int32_t nextLvl() const { return _lvl + 1; }
  const MapItemLevel& currentLvlTemplate() const { return *_currentLvlTemplate; }
  // Null at the highest level.
  const MapItemLevel* nextLvlTemplate() const { return _template.GetByLevel(nextLvl()); }
  bool IsAvailableForUpgrade() const;
  // The next three functions throw an ArgumentError if there is no such level.
  void IncrementLvl() { SetLevel(_lvl + 1); }
  void DecrementLvl() { SetLevel(_lvl - 1); }
  void UpdateLevel() { SetLevel(_lvl); }

  // A level at which the piece gets another 3D model. `visualIndex` numbers these levels from 1.
  struct VisualStage {
    const MapItemLevel* level = nullptr;
    int32_t visualIndex = 0;
  };
  OrderedMap<int32_t, VisualStage> GetVisualTrioLvl() const;
  // The levels that change the number of slots.
  OrderedMap<int32_t, const MapItemLevel*> GetSlotsTrioLvl() const;

  // ---- upgrades. When its time is over, an upgrade is complete. The piece gets its next level when the
  // player accepts the upgrade.
  bool upgInProgress() const { return HasUpgrade() && *_map_item->upgrade_duration != 0; }
  bool upgComplete() const { return HasUpgrade() && *_map_item->upgrade_duration == 0; }
  std::optional<double> upgStartTime() const { return _map_item->upgrade_start_time; }
  double upgDuration() const { return _map_item->upgrade_duration.value_or(0); }
  // By how many tiles the piece will grow when its finished upgrade is accepted; empty if it won't grow.
  std::optional<Vector2> GetSizeExtension() const;
  void UpgradeStart(double time, bool isInstant);
  void UpgradeEnd() { _map_item->upgrade_duration = 0; }
  void CompleteLvlUpdate();
  void ChangeUpgradeStartTime(double time);
  void ChangeUpgradeDuration(double duration);

  // ---- the waiting time of workbenches, and the rewards of arcade machines
  double last_player_interaction_time() const { return _map_item->player_interaction_time; }
  double next_player_interaction_time() const {
    return _map_item->player_interaction_time + _map_item->player_interaction_cooldown;
  }
  void UpdatePlayerInteractionTimer(double serverTime, double cooldown);
  const std::vector<Reward>& rewardStash() const { return _map_item->reward_stash.rewards; }
  int32_t rewardsCount() const { return _map_item->reward_stash.count; }
  void AddRewardStash(std::span<const Reward> rewards);
  void ClearRewardStash() { _map_item->reward_stash = {}; }

  // ---- the next upgrade's duration and price, with buffs. Empty at the highest level.
  std::optional<economy::ModValue<double>> upgradeDurations;
  std::optional<economy::ModValue<std::vector<PriceContainer>>> upgPrice;

  ModTargetType modTargetType() const override { return ModTargetType::map_item; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;
  void CheckForBuffModification(ModFunction function);

 private:
  bool HasUpgrade() const { return _map_item->upgrade_duration && upgStartTime().value_or(0) != 0; }
  void SetLevel(int32_t level);

  const MapItemTemplate& _template;
  const int32_t _mapSise_x;
  const MapItemPtr _map_item;
  const MapItemLevel* _currentLvlTemplate = nullptr;
  int32_t _lvl = 0;
};

}  // namespace shop
