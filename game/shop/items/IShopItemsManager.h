#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/shop/MapPointers.h"
#include "game/shop/items/ShopItemData.h"

namespace payloads {
struct RKUpdateShopItemUpgradeTime;
}

namespace shop {

// Handles what the player does with furniture: takes the price, changes the registry and informs the server.
// The caller checks that the place is free and the shop has room. A refused purchase is undone. After most
// other refusals the player connects anew.
class IShopItemsManager {
 public:
  virtual ~IShopItemsManager() = default;

  // ---- the catalogue
  virtual std::vector<ShopItemData> GetDictShopItems() = 0;
  virtual std::vector<ShopItemType> TabTypes() const = 0;
  virtual bool CanBuyShopItem(const MapItemWrapper& wrapper) const = 0;

  // ---- placing
  // Makes a piece on trial, which isn't registered yet: the best stored one of its kind, or else a new one.
  virtual MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                               int32_t rotation) = 0;
  virtual MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                               int32_t rotation, std::string mapItemId, int32_t level,
                                               std::string salt) = 0;
  // A stored piece is placed at once. A bought one is placed when the server has created it; until then, its
  // id is the key of the purchase. False if the player can't pay, or has already paid for it.
  virtual bool AddShopItem(MapItemWrapperPtr wrapper) = 0;
  virtual void MoveShopItem(std::string id, int32_t anchor_id, int32_t rotation) = 0;
  // Puts the piece into storage.
  virtual bool RemoveShopItem(std::string id) = 0;

  // ---- upgrades: begin or buy one, skip its time, complete it (false: it doesn't fit), and then apply it
  virtual void UpgradeShopItem(std::string id, bool isHardUpgrade) = 0;
  virtual void UpgradeMapItemSkip(std::string id, const PriceContainer& price) = 0;
  virtual bool CompleteUpgradeShopItem(std::string id) = 0;
  virtual void UpdateShopItemAfterComplete(std::string id) = 0;

  // ---- from the server
  virtual void AddNewMapItem(const MapItem& record) = 0;
  virtual void UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command) = 0;
};

}  // namespace shop
