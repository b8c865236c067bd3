/*
 * Declares the switch that hides and shows all customers; it remembers its state, so repeated
 * calls to Hide or Show have no effect.
 */
#pragma once

#include "game/customers/services/ICustomersHideService.h"
#include "game/pathfinder/CustomerTeleportService.h"

namespace customers {

class CustomersHideService : public virtual ICustomersHideService {
 public:
  CustomersHideService(pathfinder::IPathfinderService& pathfinder, shop::IMapGeometricService& geometry)
      : _pathfinder(pathfinder), _teleport(pathfinder, geometry, true) {}

  bool isHidden() const override { return _isHidden; }
  void Hide() override;
  void Show() override;
  void OnCustomerSpawn(const Ref<pathfinder::IPathAgent>& agent) override;

 private:
  pathfinder::IPathfinderService& _pathfinder;
  pathfinder::CustomerTeleportService _teleport;
  // Also read by OnCustomerSpawn, to decide whether a new customer must be hidden.
  bool _isHidden = false;
};

}  // namespace customers
