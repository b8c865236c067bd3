/*
 * Turns the layouts of the dictionary into sorted ones for display. GetLayout resolves a name to a
 * source and rebuilds `_layout` only if the source differs from the last one, while UpdateLayout
 * always rebuilds.
 */
#include "game/offers/OffersShowCaseLayoutManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/offers/IOffersShowCaseLayoutDict.h"
#include "libs/logging/CustomLog.h"

namespace offers {

OffersShowCaseLayoutManager::OffersShowCaseLayoutManager(IRKCommandDispatcher& dispatcher,
                                                         IOffersShowCaseLayoutDict& dict)
    : _dict(dict) {
  dispatcher.onSyncReady.Add(this, &OffersShowCaseLayoutManager::UpdateDefaultLayout);
}

const RKOffersShowCaseLayout& OffersShowCaseLayoutManager::GetActiveLayout(
    const std::string& layoutType) const {
  if (const RKOffersShowCaseLayout* wanted = _dict.TryGetValue(layoutType)) return *wanted;
  CustomLog::LogError("no layout for " + layoutType + " - returning default");
  // Static because a reference to it is returned and its address is kept in `_layout.source`.
  static const RKOffersShowCaseLayout empty;
  const RKOffersShowCaseLayout* usual = _dict.TryGetValue(DEFAULT_LAYOUT);
  return usual ? *usual : empty;
}

OffersShowCaseLayout OffersShowCaseLayoutManager::GetLayout(const std::string& layoutType) {
  const RKOffersShowCaseLayout& source = GetActiveLayout(layoutType);
  // Compares addresses, not contents. From a fresh start, asking for two known layouts in the
  // order A, A, B, A builds three times.
  if (_layout.source != &source) CreateLayout(source);
  return _layout;
}

void OffersShowCaseLayoutManager::CreateLayout(const RKOffersShowCaseLayout& source) {
  _layout = {&source};
  // Sorts copies, so the dictionary keeps its own order. Skipping empty groups also keeps front()
  // valid in the sort below. If the elements were numbers, {7, 3} and {5, 1} would become {3, 7}
  // and {1, 5}, and the second group would come first.
  for (const auto& [name, group] : source.groups)
    if (!group.elements.empty()) std::ranges::sort(_layout.groups.emplace_back(group).elements);
  std::ranges::sort(_layout.groups, {}, [](const auto& group) { return group.elements.front(); });
}

std::vector<OffersShowCaseLayout> OffersShowCaseLayoutManager::GetAllLayouts() const {
  std::vector<OffersShowCaseLayout> all;
  for (const RKOffersShowCaseLayout* source : _dict.entries()) all.push_back({source});
  std::ranges::stable_sort(all, {}, [](const auto& layout) { return layout.clientData().tab.order; });
  return all;
}

}  // namespace offers
