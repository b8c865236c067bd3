/*
 * Keeps an outpost's living visitors and the points between which they walk, and adapts the shop's
 * customer manager and dialog service to the outpost. The scene's spawner calls Init with the
 * points and hands each new figure back through RegisterCustomerView. A figure leaves the service
 * through UnRegisterCustomerAndDestroy when it reaches the despawn point.
 */
#pragma once

#include <optional>

#include "core/container/IDisposable.h"
#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/services/CustomersDialogService.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/outposts/visitors/IOutpostCustomerService.h"
#include "game/outposts/visitors/WallStopwatch.h"

namespace outposts {

class OutpostCustomerService final : public IOutpostCustomerService,
                                     public ITicktackable,
                                     public IDisposable,
                                     public Tracked {
 public:
  static constexpr size_t MaxCustomersCount = 4;
  static constexpr double SpawnTryPeriodSec = 6;

  OutpostCustomerService(IOutpostCustomersDialogService& dialogs, IOutpostPathfinderService& pathfinder)
      : _dialogs(dialogs), _pathfinder(pathfinder) {}

  // Must run before a visitor's state machine is built, because that constructor picks a random
  // entry point and reads the leave point. So the list needs at least one point.
  void Init(std::vector<Vector3> entryPoints, Vector3 leavePoint, Vector3 despawnPoint) override;
  const std::vector<Vector3>& entryPoints() const override { return _entrances; }
  Vector3 leavePoint() const override { return _leavePoint; }
  Vector3 despawnPoint() const override { return _despawnPoint; }

  void Spawn() override;
  void RegisterCustomerView(customers::CustomerView& view) override;
  void UnRegisterCustomerAndDestroy(customers::CustomerView& view) override;
  void SendAway() override;

  void TickTack() override;
  // The spawner's Destroyed also calls SendAway, so it can run more than once on the same service.
  void Dispose() override { SendAway(); }

 private:
  // Both references are borrowed, so the dialog service and the pathfinder must outlive this
  // object.
  IOutpostCustomersDialogService& _dialogs;
  IOutpostPathfinderService& _pathfinder;
  LazyInjection<ITickTackManager> _ticks;

  customers::CustomerViews _aliveCustomers;
  std::vector<Vector3> _entrances;
  Vector3 _leavePoint, _despawnPoint;
  // A WallStopwatch starts counting when it is constructed, so an empty optional means that no
  // time is being measured.
  std::optional<WallStopwatch> _sinceLastSpawn;
  int64_t _idCounter = 0;
};

// An outpost's visitors use some states of the shop's customers, and these states need an ICustomerManager.
// In this class, only ExecuteSpendStamina does something.
class OutpostCustomerManager final : public customers::ICustomerManager {
 public:
  using Model = customers::CustomerModel;
  using Visitor = customers::Visitor;

  void ExecuteSpendStamina(Model& customer, CustomerRollType, MapItem) override;

  // The two lookups find nobody. States that ask for customers get an empty list or a null
  // pointer.
  std::vector<std::shared_ptr<Model>> GetCustomers() const override { return {}; }
  std::shared_ptr<Model> GetCustomer(std::string_view) const override { return nullptr; }
  void ExecuteChooseItem(Model&, const std::optional<CustomerItem>&, MapItem) override {}
  void ExecuteRenewEnergy(Model&) override {}
  void ExecuteGambling(Model&, MapItem) override {}
  void ExecuteLeave(Model&) override {}
  void MakeSurchargeForBuyer(Visitor&) override {}
  void MakeDiscountForBuyer(Visitor&) override {}
  void PayMoreForSellerItem(Visitor&) override {}
  void PayLessForSellerItem(Visitor&) override {}
  void SmallTalkWith(Visitor&, bool) override {}
  void OfferAnotherItemToBuyer(Visitor&, const std::optional<CustomerItem>&, MapItem) override {}
  void ExecuteSellItemToCustomer(Visitor&) override {}
  void ExecuteBuyItemFromCustomer(Visitor&) override {}
  void ExecuteCancel(Model&) override {}
  void SaveTransactionTrigger(std::shared_ptr<IRKCommand>) override {}
};

// Lets the shared dialog code run on the outpost's items and grid. The base class reaches them
// through the private overrides, and both references are borrowed.
class OutpostCustomersDialogService final : public customers::CustomersDialogService {
 public:
  OutpostCustomersDialogService(IOutpostMapItemManager& items, IOutpostPathfinderService& pathfinder)
      : _items(items), _pathfinder(pathfinder) {}

 private:
  IOutpostMapItemManager& mapItemManager() const override { return _items; }
  IOutpostPathfinderService& pathFinderService() const override { return _pathfinder; }
  SceneType GetSceneType() const override;

  IOutpostMapItemManager& _items;
  IOutpostPathfinderService& _pathfinder;
};

}  // namespace outposts
