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

// Buys, moves, stores and upgrades the player's furniture, here and on the server. The caller must check that
// the shop may have one more piece and has room for it. If the server refuses a purchase, the player gets the
// price back.
class IShopItemsManager {
 public:
  virtual ~IShopItemsManager() = default;

  // ---- the catalogue
  virtual std::vector<ShopItemData> GetDictShopItems() = 0;
  virtual std::vector<ShopItemType> TabTypes() const = 0;
  virtual bool CanBuyShopItem(const MapItemWrapper& wrapper) const = 0;

  // ---- placing
  // Returns a piece that the player can move around before AddShopItem places it: a copy of the best stored
  // one of its kind, or else a new one.
  virtual MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                               int32_t rotation) = 0;
  virtual MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                               int32_t rotation, std::string mapItemId, int32_t level,
                                               std::string salt) = 0;
  // A piece from storage is placed at once. A new piece is bought, and placed when the server has created it.
  // Until then, its id is the key of the purchase. Returns false if the player can't pay, or has already paid
  // for this piece.
  virtual bool AddShopItem(MapItemWrapperPtr wrapper) = 0;
  virtual void MoveShopItem(std::string id, int32_t anchor_id, int32_t rotation) = 0;
  // Puts the piece into storage.
  virtual bool RemoveShopItem(std::string id) = 0;

  // ---- upgrades
  // Begins an upgrade. If `isHardUpgrade` is true, it has another price and takes no time.
  virtual void UpgradeShopItem(std::string id, bool isHardUpgrade) = 0;
  // Finishes an upgrade that is in progress, for this price.
  virtual void UpgradeMapItemSkip(std::string id, const PriceContainer& price) = 0;
  // Tells the server that the player accepts the finished upgrade. False if the larger piece has no room.
  virtual bool CompleteUpgradeShopItem(std::string id) = 0;
  // Gives the piece its next level. Call it after CompleteUpgradeShopItem.
  virtual void UpdateShopItemAfterComplete(std::string id) = 0;

  // ---- for messages from the server
  virtual void AddNewMapItem(const MapItem& record) = 0;
  virtual void UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command) = 0;
};

}  // namespace shop
