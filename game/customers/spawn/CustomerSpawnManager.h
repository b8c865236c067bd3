#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <vector>

#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/customers/services/ICustomersDialogService.h"

namespace pathfinder {
class IPathfinderService;
}

namespace customers {

class CustomerModel;
class ICustomerManager;

// A place on the street where customers appear.
class CustomerSpawnPoint final : public Component {
 public:
  SETTING(double, pathLength, 0);  // the length of the path to the shop's door
};

// Creates the figures of customers. After a sync, all appear at once, if possible at their saved positions.
// New customers appear one by one, if possible out of view. The spawn points are children of this component's
// object.
class CustomerSpawnManager final : public Component {
 public:
  using Model = std::shared_ptr<CustomerModel>;
  static constexpr double MinSpawnRate = 3;  // seconds between two newcomers
  static constexpr double MaxSpeedMultiplier = 2.5;

  static Ref<CustomerSpawnManager> instance();  // empty if the shop's scene isn't loaded

  const CustomerViews& aliveCustomers() const { return _aliveCustomers; }
  Vector3 GetLeavePoint() const;
  // Adds the customer to the queue. With `forceSpawn` he appears at once if a spawn point is free.
  void Spawn(const Model& model, bool forceSpawn = false);
  // Calculates the pathLength of all spawn points.
  void BakeDistances();

 private:
  struct Place {
    Vector3 position;
    Ref<CustomerSpawnPoint> point;  // empty if the customer appears at his saved position
  };

  void Created() override;
  void OnTick();
  void OnNeedToSpawn(const Model& model) { Spawn(model); }
  void OnCustomersSynced();
  void SendAway();
  void OnCustomerDestroyed(CustomerView& view);
  void OnCustomerDebugSpeedMultiplierChanged();

  void TryInstantSpawn(const Model& model, bool syncSpawn = false);
  std::optional<Place> GetFreeSpawnPosition(const CustomerModel& model, bool isSyncSpawn) const;
  Ref<CustomerView> Create(const Model& model, const Vector3& position);
  void IncreaseCustomerSpeedIfToFar(CustomerView& view, const CustomerSpawnPoint& spawnPoint) const;

  SETTING(std::string, _customerTemplate, "Shop/Customers/Customer");
  SETTING(std::string, _gamblerTemplate, "Shop/Customers/Customer");
  AUTHORED(Transform, _entrancePoint);
  AUTHORED_LIST(Transform, _leavePoints, 2);

  std::vector<Ref<CustomerSpawnPoint>> _customerSpawnPoints;  // the nearest to the door first
  std::vector<Vector3> _syncReservedSpawnPoint;
  std::deque<Model> _customerSpawnQueue;
  CustomerViews _aliveCustomers;
  double _nextSpawn = 0;
  bool _isCrowdMissing = true;  // true: the customers of the last sync have no figures yet
  bool _isShown = false;        // whether the shop was shown at the last tick

  LazyInjection<ICustomerManager> _customers;
  LazyInjection<ICustomersDialogService> _dialogs;
  LazyInjection<pathfinder::IPathfinderService> _pathfinder;
};

}  // namespace customers
