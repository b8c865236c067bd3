/*
 * Builds a furniture filter from raw text values and tests a piece against its level, placement
 * and resource name.
 */
#include "game/shop/items/MapItemsFilter.h"

#include "game/data/FilterValues.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Text.h"

namespace shop {

MapItemsFilter::MapItemsFilter(const Filters& raw) {
  if (const std::vector<std::string>* values = raw.Find("ident"))
    tags = idents = *values;
  else if ((values = raw.Find("type")))
    tags = types = *values;

  if (const std::string* text = FindFirstOf(raw, "level")) level = ParseNumber<int32_t>(*text);
  if (const std::string* text = FindFirstOf(raw, "placement")) {
    // Text other than "true" or "false" leaves `placement` unset, so placed and stored pieces both
    // match.
    if (EqualsIgnoreCase(Trim(*text), "true")) placement = true;
    if (EqualsIgnoreCase(Trim(*text), "false")) placement = false;
  }
  if (const std::string* text = FindFirstOf(raw, "resourceName")) resourceName = *text;
}

bool MapItemsFilter::FitsSecondaryFilters(const MapItemWrapper& item) const {
  const std::string& stored = item.template_().resource_name;
  // An unset filter accepts every piece. With `placement` true, a placed piece passes because its
  // isHidden() is false, and false != true.
  return (!level || item.currentLvl() == *level) && (!placement || item.isHidden() != *placement) &&
         (!resourceName || stored.empty() || stored == *resourceName);
}

}  // namespace shop
