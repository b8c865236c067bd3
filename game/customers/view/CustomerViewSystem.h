/*
 * Declares the service that receives new customer views and updates them from the session tick.
 * Commands reach it through the handler bound in BindHandlers, and removal both unlists and
 * destroys a view.
 */
#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customers/view/ICustomerViewSystem.h"

namespace core {
class IHomeThreadHelper;
}
namespace pathfinder {
class IPathfinderService;
}

namespace customers {

// Declared only by name, since the handler takes the command by reference.
struct BindCustomerViewCommand;

class CustomerViewSystem final : public ICustomerViewSystem, public BaseRKCommandSubscriber {
 public:
  CustomerViewSystem(IHomeThreadHelper& homeThread, pathfinder::IPathfinderService& pathfinder);
  static void BindHandlers(Handlers& on);

  void RegisterCustomer(const Ref<CustomerView>& view) override;
  void UnregisterCustomerAndDestroy(CustomerView& view) override;

 private:
  void OnBindCustomerView(const BindCustomerViewCommand& command);
  void OnSessionTick();

  // Held by reference, so the pathfinder service must outlive this object.
  pathfinder::IPathfinderService& _pathfinder;
  std::vector<Ref<CustomerView>> _customerViews;  // removed views are empty references until the tick ends
};

}  // namespace customers
