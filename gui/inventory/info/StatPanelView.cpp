/*
 * Writes stats into reusable child views, either as named lines in the map's order or as compact
 * entries sorted for display. Both ways ask for enough views, then hide those beyond the number of
 * stats, so values from a previous item don't remain visible.
 */
#include "gui/inventory/info/StatPanelView.h"

#include <algorithm>

#include "engine/ui/LayoutElement.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/InventoryItemMultiStatView.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

int VisualStatsComparer::Compare(Stats x, Stats y) {
  if (x == y) return 0;
  if (x == Stats::primary || y == Stats::primary) return x == Stats::primary ? 1 : -1;
  // A lower enum value gives -1 and so comes later: primary, 7 and 3 are shown in that order.
  return x < y ? -1 : 1;
}

void StatPanelView::SetProperty(const OrderedMap<Stats, int32_t>& stats) {
  MakeAsMany(_items, stats.size());
  auto line = _items.begin();
  for (const auto& [stat, value] : stats) {
    if (line == _items.end()) break;
    (*line)->SetStatProperty(NameOf(stat), Localized(LocalizationUtils::GetStatTitleKey(stat)),
                             std::to_string(value));
    SetShown(*line++, true);
  }
  // With 5 lines and 3 stats, the last two are hidden.
  for (; line != _items.end(); ++line) SetShown(*line, false);
}

void StatPanelView::SetPropertyWithPrimaryMultiStats(const OrderedMap<Stats, int32_t>& stats) {
  // The extra width is for exactly three stats; any other number turns it off again.
  SetUseAdditionalWidth(stats.size() == 3);
  std::vector<Stats> order;
  for (const auto& [stat, value] : stats) order.push_back(stat);
  // Equal stats compare as 0 and give false, as the strict ordering of std::sort requires.
  std::ranges::sort(order, [](Stats x, Stats y) { return VisualStatsComparer::Compare(x, y) > 0; });
  MakeAsMany(_statsItems, order.size());
  for (size_t i = 0; i < _statsItems.size(); ++i) {
    SetShown(_statsItems[i], i < order.size());
    if (i < order.size())
      _statsItems[i]->Init(order[i], (showAsDeltas ? "+" : "") + std::to_string(*stats.Find(order[i])));
  }
}

void StatPanelView::SetUseAdditionalWidth(bool use) {
  if (_additionalWidthController) _additionalWidthController->SetEnabled(use);
}

}  // namespace inventory_gui
