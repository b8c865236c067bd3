#pragma once

#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"
#include "game/data/shop/ShopEnums.h"

namespace data {

// A place for a window in a section of wall.
struct SectionSlots {
  int32_t inner_pos = 0, w = 0;
  FIELDS(inner_pos, w)
};

// A section of wall, or something in or on it.
struct WallItemTemplate : LibraryEntry {
  std::string template_name;
  WallItemType type = WallItemType::Window;
  int32_t w = 0;
  float z = 0;
  int32_t layer = 0;
  int32_t is_entrance = 0;          // 1: this item is the door
  int32_t is_entrance_section = 0;  // 1: this item is the wall around the door
  std::string kit;
  std::vector<SectionSlots> slots;
  std::vector<Requirement> reqs;
  std::vector<PriceContainer> upgrade_price;
  FIELDS(Also("prefab_name", template_name), type, w, z, layer, is_entrance, is_entrance_section, kit, slots,
         reqs, upgrade_price)
};

}  // namespace data
