#pragma once

#include <string>
#include <vector>

#include "game/shop/walls/WallItemWrapper.h"

namespace shop {

// What sits in the shop's walls: sections, the door, ornaments. It changes the layout's records and tells the
// server; the registry hears of it when the grid is rebuilt, and the scene is the caller's business.
class IWallItemsManager {
 public:
  virtual ~IWallItemsManager() = default;

  // All that there are, for a catalogue. Nothing here calls it, nor MoveWallItem.
  virtual std::vector<WallItemData> GetAllWallItems() const = 0;
  // What a section kit puts on a wall; null for a plain one.
  virtual const WallItemTemplate* GetWallItemTemplate(const std::string& kitName) const = 0;

  // Stores what is there, and takes the kit's item out of storage or gets a new one. The kit is paid already.
  virtual void AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) = 0;
  virtual void BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) = 0;
  virtual void AddWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;  // out of storage
  virtual void MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void RemoveWallItem(std::string id) = 0;  // into storage
  // Removes an item whose wall is gone, which the server knows.
  virtual void SoftRemoveWallItem(Vector2 position) = 0;
  // Makes an item that isn't in the shop yet. Without an id it gets a new one.
  virtual WallItemWrapperPtr GenerateNewWallItem(std::string id, const WallItemTemplate& template_,
                                                 Vector2 anchor, int32_t rotation) = 0;
};

}  // namespace shop
