#pragma once

#include <memory>

#include "game/customers/view/CustomerView.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/outposts/visitors/IOutpostCustomerService.h"
#include "game/pathfinder/PathfinderAgent.h"

// The people in an outpost's scene.
namespace outposts {

class OutpostCounterChecker;

// A visitor. IOutpostCustomerService controls him, and he isn't among the shop's customers.
class OutpostCustomerView final : public customers::CustomerView {
 public:
  OutpostCustomerView();
  ~OutpostCustomerView() override;

  void SetupCustomisations(const OutpostCustomerModel& model);
  // Checks whether the counter can be reached. The visitor acts on the answer when it comes, whatever he is
  // doing.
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

// The street of an outpost: where visitors appear, step in, step out and vanish. Also makes their figures.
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

// The figure behind the counter.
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
