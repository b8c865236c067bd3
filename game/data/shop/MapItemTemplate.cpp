/*
 * Looks up levels of a furniture template and completes its data after reading. AfterRead turns
 * the untyped `args` of an interaction into arcade or workbench data and `resource_name` into an
 * enumeration value. Until it has run, these derived members keep their defaults.
 */
#include "game/data/shop/MapItemTemplate.h"

#include <algorithm>

#include "engine/scene/Templates.h"
#include "game/data/player/ResourceTemplate.h"
#include "libs/base/Text.h"

namespace data {

int32_t MapItemTemplate::LevelUpTo(int32_t level) const {
  int32_t highest = 0;
  // With levels 1, 2 and 5, a request for 4 gives 2, and a request for 0 gives 0.
  for (const auto& [number, data] : levels)
    if (number <= level) highest = std::max(highest, number);
  return highest;
}

const MapItemLevel* MapItemTemplate::GetNextLevel(int32_t level) const {
  const MapItemLevel* current = GetByLevel(level);
  if (!current) return nullptr;
  // One larger side is enough. From level 1 with 2x2 tiles, a level 2 with 2x2 is passed over and
  // a level 3 with 2x3 is returned.
  for (const auto& [number, other] : levels)
    if (number > level && (other.h > current->h || other.w > current->w)) return &other;
  return nullptr;
}

std::string MapItemTemplate::ModelAt(const MapItemLevel& level) const {
  const bool hasOwn = TheTemplates().HasOwn("Shop/Items/" + level.template_name);
  return hasOwn ? level.template_name : Format("default_{0}", type);
}

ShopItemType MapItemTemplate::GetUiType() const { return FromDataToUIType(type); }

void MapItemTemplate::AfterRead() {
  using Interaction = MapItemPlayerInteraction;
  for (auto& [number, level] : levels) {
    std::optional<Interaction>& interaction = level.player_interaction;
    if (interaction && custom_interaction == CustomInteractionType::arcade)
      interaction->arcadeData = FromJson<Interaction::ArcadeMachineData>(interaction->args);
    if (interaction && custom_interaction == CustomInteractionType::workbench)
      interaction->workbenchData = FromJson<Interaction::WorkbenchData>(interaction->args);
  }
  if (!resource_name.empty()) resourceType = ResourceTypeNamed(resource_name);
}

ShopItemType FromDataToUIType(ShopItemType type) {
  if (type == ShopItemType::chest) return ShopItemType::bucket;
  return type == ShopItemType::interactive ? ShopItemType::decor : type;
}

}  // namespace data
