#pragma once

#include "core/container/LazyInjection.h"
#include "game/data/shop/MapItemTemplate.h"
#include "game/inventory/Storage.h"
#include "game/shop/grid/MapItemOnGrid.h"

namespace data {
class ISettingsDict;
}

namespace shop {

// The furniture and wall items of all the player's maps. The tags of a wall item are its id and its
// MapItemType. Furniture also has its ShopItemType and the name of its template as tags.
class MapItemStorage final : public inventory::Storage<MapItemOnGrid> {
 public:
  // Adds the item and returns false. If there is already an item with the same id, replaces it and returns
  // true.
  bool AddItem(const MapItemOnGridPtr& item);
  void RemoveItem(MapItemOnGridPtr item);
  void RemoveItem(const std::string& id);

  // The price of one more piece of this kind. It depends on how many such pieces the player owns.
  std::vector<PriceContainer> GetPriceItem(const MapItemTemplate& template_) const;
  static bool HasCountMultiplier(ShopItemType type) {
    return type == ShopItemType::decor || type == ShopItemType::carpet;
  }
  std::vector<PriceContainer> ModSoftPriceByCount(std::vector<PriceContainer> basePrice, size_t count) const;

 private:
  LazyInjection<ISettingsDict> _settings;
};

}  // namespace shop
