/*
 * Hides the views of all customers on the pathfinder's list and shows them again later. While
 * hidden, customers who spawn are hidden too. Show also moves those who walk on the grid to free
 * cells.
 */
#include "game/customers/services/CustomersHideService.h"

#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathAgent.h"
#include "game/pathfinder/IPathfinderService.h"

namespace customers {
namespace {

using Agent = Ref<pathfinder::IPathAgent>;

Ref<CustomerView> ViewOf(const Agent& agent) {
  Ref<Component> component = agent.As<Component>();
  return component ? component->object().Get<CustomerView>() : nullptr;
}

}  // namespace

void CustomersHideService::Hide() {
  // The flag must be set before the loop, because OnCustomerSpawn does nothing while it is false.
  if (std::exchange(_isHidden, true)) return;
  for (const Agent& agent : _pathfinder.GetAgents()) OnCustomerSpawn(agent);
}

void CustomersHideService::OnCustomerSpawn(const Agent& agent) {
  if (Ref<CustomerView> view = _isHidden ? ViewOf(agent) : nullptr) view->SetVisibility(false);
}

void CustomersHideService::Show() {
  if (!std::exchange(_isHidden, false)) return;
  std::vector<Agent> onGrid;
  for (const Agent& agent : _pathfinder.GetAgents()) {
    Ref<CustomerView> view = ViewOf(agent);
    if (!view) continue;
    view->SetVisibility(true);
    // Customers who are moved by the navmesh, or stand in its zone, keep their place.
    if (!agent->path()->isNavmeshMoving && !_pathfinder.InNavMeshControlZone(view->position()))
      onGrid.push_back(agent);
  }
  _teleport.TeleportToClosestFreeSpace(onGrid);
}

}  // namespace customers
