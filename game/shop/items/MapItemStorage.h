#pragma once

#include "core/container/LazyInjection.h"
#include "game/data/shop/MapItemTemplate.h"
#include "game/inventory/Storage.h"
#include "game/shop/grid/MapItemOnGrid.h"

namespace data {
class ISettingsDict;
}

namespace shop {

// The furniture and wall items of all the player's maps. The tags of each are its id and its MapItemType, for
// furniture also its ShopItemType and its template's name.
class MapItemStorage final : public inventory::Storage<MapItemOnGrid> {
 public:
  // Returns true if the item replaces one with the same id.
  bool AddItem(const MapItemOnGridPtr& item);
  void RemoveItem(MapItemOnGridPtr item);
  void RemoveItem(const std::string& id);

  // The price of one more piece, which depends on how many the player owns.
  std::vector<PriceContainer> GetPriceItem(const MapItemTemplate& template_) const;
  static bool HasCountMultiplier(ShopItemType type) {
    return type == ShopItemType::decor || type == ShopItemType::carpet;
  }
  std::vector<PriceContainer> ModSoftPriceByCount(std::vector<PriceContainer> basePrice, size_t count) const;

 private:
  LazyInjection<ISettingsDict> _settings;
};

}  // namespace shop
