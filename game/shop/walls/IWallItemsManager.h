#pragma once

#include <string>
#include <vector>

#include "game/shop/walls/WallItemWrapper.h"

namespace shop {

// Manages the items in the shop's walls: sections, the door, and ornaments. Its functions change the layout's
// data and inform the server. The caller has to redraw the building.
class IWallItemsManager {
 public:
  virtual ~IWallItemsManager() = default;

  // Returns an entry for each wall item in the game's data.
  virtual std::vector<WallItemData> GetAllWallItems() const = 0;
  // Returns the wall item that the player gets with this surface kit, or null if the kit is a plain wall.
  virtual const WallItemTemplate* GetWallItemTemplate(const std::string& kitName) const = 0;

  // Puts the wall item of this surface kit into a wall, and the wall's previous item into storage. The player
  // must own the kit.
  virtual void AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) = 0;
  virtual void BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) = 0;
  // Places an item from storage.
  virtual void AddWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void RemoveWallItem(std::string id) = 0;  // puts the item into storage
  // Puts the item at `position` into storage without informing the server. Called when an expansion has
  // removed the item's wall.
  virtual void SoftRemoveWallItem(Vector2 position) = 0;
  // Creates an item without adding it to the shop. If `id` is empty, the item gets a new id.
  virtual WallItemWrapperPtr GenerateNewWallItem(std::string id, const WallItemTemplate& template_,
                                                 Vector2 anchor, int32_t rotation) = 0;
};

}  // namespace shop
