/*
 * Runs the outpost setup of the builder window after the shop's own, and lists in the upgrade
 * window only resources whose capacity grows: 100 to 150 gets a row, 100 to 100 none.
 */
#include "gui/outposts/furniture/OutpostFurnitureWindows.h"

#include "game/data/shop/MapItemTemplate.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "libs/base/Text.h"

namespace outposts_gui {

void OutpostShopBuilderWindow::OnCreated() {
  ShopBuilderWindow::OnCreated();
  ConfigureOutpost();
}

void OutpostCounterUpgradeWindow::ShowChanges(const MapItemLevel& from, const MapItemLevel& to) {
  for (const auto& [resource, capacity] : from.capacity)
    if (const double* next = to.capacity.Find(resource); next && capacity < *next)
      AddChange("Resource", Format("{0}", capacity)).SetResource(resource, Format("{0}", *next));
  AddTimer(to);
}

}  // namespace outposts_gui
