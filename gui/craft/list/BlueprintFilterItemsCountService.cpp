/*
 * Stores the number of unlocked blueprints for each subtype and answers from these numbers whether
 * a tab has entries. UpdateItemsCountData has to run before the first query and again after
 * blueprints are unlocked, since the queries read only the stored map.
 */
#include "gui/craft/list/BlueprintFilterItemsCountService.h"

#include <algorithm>

#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/craft/BlueprintConstants.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

using Tabs = BlueprintConstants;

void BlueprintFilterItemsCountService::UpdateItemsCountData() {
  for (const auto& [tab, subtypes] : Tabs::Subtype())
    for (const std::string& subtype : subtypes)
      _itemsCount[subtype] = _blueprintManager.GetUnlockedBlueprints(subtype).size();
  // This runs after the loop, so the 1 replaces a count stored under the same name.
  for (std::string_view personal : {Tabs::AllItems, Tabs::BookmarkTag, Tabs::TimeTag})
    _itemsCount[std::string(personal)] = 1;
}

bool BlueprintFilterItemsCountService::HasItems(const std::string& filter) const {
  // A name in SortType is an upper tab, filled as soon as one of its subtypes is; other names are
  // looked up directly.
  return std::ranges::count(Tabs::SortType, filter) ? HasItemsByFilter(filter) : HasItemsBySubFilter(filter);
}

bool BlueprintFilterItemsCountService::HasItemsByFilter(const std::string& filter) const {
  if (const std::vector<std::string>* subtypes = Tabs::Subtype().Find(filter))
    return std::ranges::any_of(*subtypes,
                               [this](const std::string& subtype) { return HasItemsBySubFilter(subtype); });
  CustomLog::LogError("can not find filter " + filter);
  return false;
}

bool BlueprintFilterItemsCountService::HasItemsBySubFilter(const std::string& subfilter) const {
  if (auto found = _itemsCount.find(subfilter); found != _itemsCount.end()) return found->second > 0;
  CustomLog::LogError("can not find " + subfilter);
  return false;
}

}  // namespace craft_gui
