#pragma once

#include "engine/ui/UIElement.h"
#include "game/data/Stats.h"
#include "libs/base/OrderedMap.h"

namespace engine {
class LayoutElement;
}
namespace gui {
class InventoryItemMultiStatView;
class ResourcePanel;
}  // namespace gui

namespace inventory_gui {

// Compare is positive if `x` is shown before `y`: the primary stat is first, then the highest enum values.
struct VisualStatsComparer {
  static int Compare(Stats x, Stats y);
};

// Shows what an item adds to a hero's stats. In templates it is `statPanel` for SetProperty, and
// `multiStatPanel` for SetPropertyWithPrimaryMultiStats.
class StatPanelView final : public UIElement {
 public:
  // Shows the stats with their names, in the order given.
  void SetProperty(const OrderedMap<Stats, int32_t>& stats);
  // Shows icons and values without names, the primary stat first.
  void SetPropertyWithPrimaryMultiStats(const OrderedMap<Stats, int32_t>& stats);
  void SetUseAdditionalWidth(bool use);

  SETTING(bool, showAsDeltas, false);  // "+5" instead of "5"

 private:
  SETTING(std::vector<Ref<InventoryItemMultiStatView>>, _statsItems);
  SETTING(std::vector<Ref<ResourcePanel>>, _items);
  SETTING(Ref<LayoutElement>, _additionalWidthController);
};

}  // namespace inventory_gui
