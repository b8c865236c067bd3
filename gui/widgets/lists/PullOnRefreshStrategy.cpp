/*
 * Asks for more items once the scroll position comes within five items of either end.
 */
#include "gui/widgets/lists/PullOnRefreshStrategy.h"

#include <utility>

#include "gui/widgets/lists/ICarouselView.h"
#include "gui/widgets/lists/geometry/IScrollElementsHolder.h"

namespace gui {

void DefaultPullOnRefreshStrategy::Update() {
  if (!_isRefreshing && IsNearBorder()) HandleRefresh();
}

void DefaultPullOnRefreshStrategy::HandleRefresh() {
  // The flag is set before the event, so a handler may call EndRefreshing at once.
  if (!std::exchange(_isRefreshing, true)) onRefresh.Raise();
}

bool DefaultPullOnRefreshStrategy::IsNearBorder() const {
  // With 40 items, 0.9 gives index 36, which is above 35 and requests more. With fewer than 10
  // items, or none, each position counts as near.
  auto lines = float(_dataSource.TotalCount());
  float index = _view->normalizedScrollPosition() * lines;
  return index < ElementsCountBeforeEndToBeginRefresh || index > lines - ElementsCountBeforeEndToBeginRefresh;
}

}  // namespace gui
