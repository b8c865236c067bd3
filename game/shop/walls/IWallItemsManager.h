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
  // The wall item that belongs to this surface kit; null for a plain wall.
  virtual const WallItemTemplate* GetWallItemTemplate(const std::string& kitName) const = 0;

  // Puts the kit's item into a wall, and the wall's previous item into storage. The player must own the kit.
  virtual void AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) = 0;
  virtual void BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) = 0;
  // Places an item from storage.
  virtual void AddWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) = 0;
  virtual void RemoveWallItem(std::string id) = 0;  // into storage
  // Puts an item into storage without informing the server, because an expansion has removed its wall.
  virtual void SoftRemoveWallItem(Vector2 position) = 0;
  // Creates an item without adding it to the shop. If `id` is empty, the item gets a new id.
  virtual WallItemWrapperPtr GenerateNewWallItem(std::string id, const WallItemTemplate& template_,
                                                 Vector2 anchor, int32_t rotation) = 0;
};

}  // namespace shop
