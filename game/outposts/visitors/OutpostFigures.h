#pragma once

#include <memory>

#include "game/customers/view/CustomerView.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/outposts/visitors/IOutpostCustomerService.h"
#include "game/pathfinder/PathfinderAgent.h"

// The people in an outpost's scene.
namespace outposts {

class OutpostCounterChecker;

// The figure of a visitor, controlled by IOutpostCustomerService.
class OutpostCustomerView final : public customers::CustomerView {
 public:
  OutpostCustomerView();
  ~OutpostCustomerView() override;

  void SetupCustomisations(const OutpostCustomerModel& model);
  // Checks whether the counter can be reached. Then the visitor at once goes to the decor, or complains.
  void CheckCounter();
  void DestroySelfAndClear() override;

 private:
  void InitLight() override;
  void Announce() override {}
  void SetupRegularCustomerSkin(const customers::Visitor&) override {}
  void OnCheckCounterFinished(bool blocked);

  std::unique_ptr<OutpostCounterChecker> _counterChecker;
};

class OutpostPathfinderAgent final : public pathfinder::PathfinderAgent {
 private:
  Ref<IOutpostPathfinderService> pathfinderService() const override { return _pathfinder.instance(); }

  LazyInjection<IOutpostPathfinderService> _pathfinder{TheGame::outpostIoC()};
};

// Creates the visitors' figures. Also knows the points where visitors appear, enter the outpost, leave it and
// vanish.
class OutpostCustomerSpawner final : public Component {
 public:
  static constexpr char RESOURCE_PATH[] = "Outpost/Customers/OutpostCustomerView";

 private:
  void Created() override;
  void Destroyed() override;
  void SpawnCustomerView(const OutpostCustomerModel& model);

  AUTHORED_LIST(Transform, _entryPoints, 2);
  AUTHORED_LIST(Transform, _spawnPoints, 2);
  AUTHORED(Transform, _leavePoint);
  AUTHORED(Transform, _despawnPoint);

  Ref<IOutpostCustomerService> _service;
};

// The trader who stands behind the counter.
class OutpostTraderView final : public Component {
 public:
  OutpostTraderView();
  ~OutpostTraderView() override;

 private:
  void Started() override;

  SETTING(std::string, _outpostTraderTemplateName);

  std::unique_ptr<scene::CustomisableHumanView> _view;
};

}  // namespace outposts
