#include "game/shop/items/MapItemsFilter.h"

#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Text.h"

namespace shop {

MapItemsFilter::MapItemsFilter(const Filters& raw) {
  if (const std::vector<std::string>* values = raw.Find("ident"))
    tags = idents = *values;
  else if ((values = raw.Find("type")))
    tags = types = *values;

  auto first = [&](std::string_view key) {
    const std::vector<std::string>* values = raw.Find(key);
    return values && !values->empty() ? &values->front() : nullptr;
  };
  if (const std::string* text = first("level")) level = ParseNumber<int32_t>(*text);
  if (const std::string* text = first("placement")) {
    if (EqualsIgnoreCase(Trim(*text), "true")) placement = true;
    if (EqualsIgnoreCase(Trim(*text), "false")) placement = false;
  }
  if (const std::string* text = first("resourceName")) resourceName = *text;
}

bool MapItemsFilter::FitsSecondaryFilters(const MapItemWrapper& item) const {
  const std::string& stored = item.template_().resource_name;
  return (!level || item.currentLvl() == *level) && (!placement || item.isHidden() != *placement) &&
         (!resourceName || stored.empty() || stored == *resourceName);
}

}  // namespace shop
