#pragma once

#include <string>
#include <vector>

#include "game/shop/walls/WallItemWrapper.h"

namespace shop {

// Manages what is in the shop's walls: sections, the door, ornaments. It changes the layout's records and
// tells the server. The registry is updated when the grid is rebuilt; the caller updates the scene.
class IWallItemsManager {
 public:
  virtual ~IWallItemsManager() = default;

  // All wall items, for a catalogue. This and MoveWallItem are unused.
  virtual std::vector<WallItemData> GetAllWallItems() const = 0;
  // The item that a section kit puts on a wall; null for a plain wall.
  virtual const WallItemTemplate* GetWallItemTemplate(const std::string& kitName) const = 0;

  // Puts the wall's present item into storage, and places the kit's item. The kit is already paid for.
  virtual void AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) = 0;
  virtual void BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) = 0;
  virtual void AddWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;  // out of storage
  virtual void MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void RemoveWallItem(std::string id) = 0;  // into storage
  // Removes an item whose wall is gone. The server already knows that.
  virtual void SoftRemoveWallItem(Vector2 position) = 0;
  // Makes an item that isn't in the shop yet. Without an id it gets a new one.
  virtual WallItemWrapperPtr GenerateNewWallItem(std::string id, const WallItemTemplate& template_,
                                                 Vector2 anchor, int32_t rotation) = 0;
};

}  // namespace shop
