#pragma once

#include <string>

#include "game/data/shop/MapItem.h"
#include "game/data/shop/WallItemTemplate.h"
#include "game/shop/MapPointers.h"
#include "game/shop/grid/MapPosition.h"

namespace shop {

// A section, a door or an ornament that is placed in a wall of the shop.
struct WallItemWrapper {
  // `record` must belong to a placed item.
  WallItemWrapper(MapItemPtr record, const WallItemTemplate& template_, int32_t size_x);
  void CalculatePosition();

  std::string id, name;
  MapPosition mapPosition;  // the item's middle along the wall
  Vector2 anchor_position;
  const WallItemTemplate* wallItemTemplate;
  MapItemPtr mapItem;
  std::string salt;  // the client made the id from it; empty if the server made the id
};

// A wall item in a catalogue.
struct WallItemData {
  const WallItemTemplate* wallItemTemplate = nullptr;
  bool isBuyed = false, currentApplied = false;

  const std::string& id() const { return wallItemTemplate->name; }
  WallItemType type() const { return wallItemTemplate->type; }
};

}  // namespace shop
