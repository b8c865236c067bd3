/*
 * Files items under their tags and prices the next piece by how many of its kind the player has.
 * Adding and removing both rely on TagsOf, so an item's tags must not change while it is in the
 * container.
 */
#include "game/shop/items/MapItemStorage.h"

#include <algorithm>

#include "game/data/settings/ISettingsDict.h"
#include "game/shop/items/MapItemWrapper.h"

namespace shop {
namespace {

std::vector<std::string> TagsOf(const MapItemOnGrid& item) {
  std::vector<std::string> tags{item.id, NameOf(item.type)};
  if (item.wrapper) tags.insert(tags.end(), {NameOf(item.wrapper->template_().type), item.wrapper->ident()});
  return tags;
}

}  // namespace

bool MapItemStorage::AddItem(const MapItemOnGridPtr& item) {
  MapItemOnGridPtr old = GetFirst(item->id);
  // GetFirst searches by tag and could find an item that has this text as another tag, so the ids
  // are compared too.
  bool replaces = old && old->id == item->id;
  if (replaces) RemoveItem(old);
  container.Add(item);
  for (const std::string& tag : TagsOf(*item)) container.AddWithTag(tag, item);
  return replaces;
}

void MapItemStorage::RemoveItem(MapItemOnGridPtr item) {
  container.Remove(item);
  for (const std::string& tag : TagsOf(*item)) container.RemoveWithTag(tag, item);
}

void MapItemStorage::RemoveItem(const std::string& id) {
  if (MapItemOnGridPtr item = GetFirst(id)) RemoveItem(item);
}

std::vector<PriceContainer> MapItemStorage::GetPriceItem(const MapItemTemplate& template_) const {
  if (template_.price.empty()) return {};
  size_t owned = GetItems(std::string_view(template_.name)).size();
  // Beyond the last row, the last row applies: with 3 rows and 5 pieces owned, the index is min(5,
  // 2) = 2. Stored pieces count as owned.
  const std::vector<PriceContainer>& row = template_.price[std::min(owned, template_.price.size() - 1)];
  return HasCountMultiplier(template_.type) ? ModSoftPriceByCount(row, owned) : row;
}

std::vector<PriceContainer> MapItemStorage::ModSoftPriceByCount(std::vector<PriceContainer> basePrice,
                                                                size_t count) const {
  const std::vector<FloatContainer>& factors = _settings->template_().decor_settings.soft_price_mod;
  if (factors.empty()) return basePrice;
  // With factors 1, 1.5 and 2 and one piece owned, a soft price of 100 becomes 150. Other
  // currencies keep their price.
  double factor = factors[std::min(count, factors.size() - 1)];
  for (PriceContainer& price : basePrice)
    if (price.isSoftPrice()) price.count = ToInt64(factor * double(price.count));
  return basePrice;
}

}  // namespace shop
