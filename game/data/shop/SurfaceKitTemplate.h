#pragma once

#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"
#include "game/data/shop/ShopEnums.h"

namespace data {

// A surface kit's templates for the shop's floor and walls.
struct SurfaceFrame {
  std::string floor_clean, wall_clean, entrancewall_clean;
  std::string frame_skin;  // a key of `frame_skins_params` in the settings
  FIELDS(floor_clean, wall_clean, entrancewall_clean, frame_skin)
};

struct SurfaceClient {
  std::string title;
  // With `only_storage`, the catalogue shows the design only if the player owns it. With `unique_type`, its
  // card has a special header.
  int32_t only_storage = 0, unique_type = 0, sort_weight = 0;
  FIELDS(title, only_storage, unique_type, sort_weight)
};

// A design for all floors, walls or windows of the shop, or for one section of wall.
struct SurfaceKitTemplate : LibraryEntry {
  SurfaceItemType type = SurfaceItemType::Floor;
  // The left and top edge of the design in the texture atlas, in pixels.
  int32_t texture_position_x = 0, texture_position_y = 0;
  std::vector<PriceContainer> upgrade_price;
  std::vector<Requirement> reqs;
  SurfaceClient client;
  int32_t prestige = 0;
  std::string template_;
  SurfaceFrame frame;
  FIELDS(type, texture_position_x, texture_position_y, upgrade_price, reqs, client, prestige,
         Also("prefab", template_), frame)
};

}  // namespace data
