/*
 * Ticks the pathfinder and then the listed customer views, once per session tick. Views are added
 * by command or direct call. Removal blanks the entry and leaves the list's length alone, so a
 * customer can remove himself during his own update.
 */
#include "game/customers/view/CustomerViewSystem.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/loop/IHomeThreadHelper.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "libs/logging/CustomLog.h"

namespace customers {

CustomerViewSystem::CustomerViewSystem(IHomeThreadHelper& homeThread,
                                       pathfinder::IPathfinderService& pathfinder)
    : _pathfinder(pathfinder) {
  homeThread.OnSessionTick.Add(this, &CustomerViewSystem::OnSessionTick);
}

void CustomerViewSystem::BindHandlers(Handlers& on) {
  on(&CustomerViewSystem::OnBindCustomerView, CreateInIoC<ICustomerViewSystem>);
}

void CustomerViewSystem::OnBindCustomerView(const BindCustomerViewCommand& command) {
  RegisterCustomer(command.customer);
}

void CustomerViewSystem::RegisterCustomer(const Ref<CustomerView>& view) {
  if (!view) return CustomLog::LogError("customer view is null - unexpected");
  // A view registered twice would otherwise be updated twice per tick.
  if (!std::ranges::count(_customerViews, view)) _customerViews.push_back(view);
}

void CustomerViewSystem::UnregisterCustomerAndDestroy(CustomerView& view) {
  for (Ref<CustomerView>& listed : _customerViews)
    if (listed == &view) listed = {};
  view.DestroySelfAndClear();
}

void CustomerViewSystem::OnSessionTick() {
  CatchAndLog("the pathfinder's tick", [&] { _pathfinder.UpdateLogic(); });
  // Counts by index because an update may register a new view and reallocate the vector. Such a
  // view is reached in the same pass. An exception ends only that customer's tick.
  for (size_t i = 0; i < _customerViews.size(); ++i)
    if (CustomerView* view = _customerViews[i].get())
      CatchAndLog("a customer's tick", [&] { view->UpdateLogic(); });
  std::erase(_customerViews, nullptr);
}

}  // namespace customers
