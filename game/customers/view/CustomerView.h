#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "engine/input/PointerHandlers.h"
#include "game/customers/view/CustomerViewBase.h"
#include "game/customers/view/NavMeshController.h"
#include "game/data/Rarity.h"
#include "game/pathfinder/Path.h"
#include "game/scene/render/IRenderContainer.h"

namespace pathfinder {
class PathfinderAgent;
}
namespace scene {
class CustomisableHumanView;
}

namespace customers {

class CustomerModel;
class FsmEventsVisualizer;
class Visitor;

// A customer in the scene. The code that creates one gives it its model and its machine; from its first frame
// on ICustomerViewSystem drives it. On the street the navigation mesh moves him, in the shop a path of the
// grid.
class CustomerView : public CustomerViewBase, public IPointerClickHandler {
 public:
  CustomerView();
  ~CustomerView() override;

  Event<CustomerView&> destroyCustomer;
  Event<fsm::FsmEvent> animationReady;  // these two events come from the visualizer
  Event<> bubbleClicked;
  Event<CustomerView&, bool> onNavMesh;  // by every SetNavmeshControl; nobody here listens

  void SetModel(std::shared_ptr<CustomerModel> model);
  const std::shared_ptr<CustomerModel>& model() const { return _model; }
  const std::string& customerId() const { return _customerId; }

  void UpdateLogic() override;
  void OnFsmEvent(fsm::FsmEvent event, const std::any& args = {});
  FsmEventsVisualizer& eventVisualizer();
  void OnSaveTempData();
  void DestroySelfAndClear() override;

  // ---- walking
  virtual Ref<pathfinder::PathfinderAgent> pathfinderAgent();  // none once he is destroyed
  pathfinder::PathPtr path();                                  // or null
  void MoveBy(pathfinder::PathPtr path);
  void FailPath();
  void StopPath();  // without telling anybody
  NavMeshController& navMeshController() { return _navMeshController; }
  void SetNavmeshControl(bool isNavMesh);
  void RotateToCounter();

  void SetPathfinderAgentSpeed(float walkSpeed);
  void SetNavmeshSpeedMultiplier(float multiplier);
  void SetDebugSpeedMultiplier(float multiplier);

  // ---- being seen and tapped
  void SetVisibility(bool visible);
  const Ref<SceneObject>& bubleTransform() const { return _bubleTransform; }  // where bubbles of deals hang
  void SetBubbleId(uint64_t id) { _bubbleId = id; }  // a tap on the customer opens that bubble
  void SetBubleTransform(Ref<SceneObject> anchor) { _bubleTransform = std::move(anchor); }
  void OnPointerClick(PointerEvent& event) override;

 protected:
  void Created() override;
  void Started() override;
  void Clear() override;
  virtual void InitLight();
  virtual void Announce();  // to the service that drives him
  virtual void SetupRegularCustomerSkin(const Visitor& visitor);
  void Dress(std::unique_ptr<scene::CustomisableHumanView> clothes);
  void WaitAnimation(bool isWait);

 private:
  void OnItemChanged(const std::string& oldItem, const std::string& newItem, Rarity rarity);
  void PauseMovement();
  void ContinueMovement();
  void UpdateSpeeds();
  void ApplyVisibility();

  AUTHORED(SceneObject, _bubleTransform);
  AUTHORED(SceneObject, _emotionBubbleTransform);
  AUTHORED(NavigationAgent, _navMeshAgent);

  std::shared_ptr<CustomerModel> _model;
  std::string _customerId = "unknown";
  NavMeshController _navMeshController;
  Ref<pathfinder::PathfinderAgent> _agent;
  std::unique_ptr<FsmEventsVisualizer> _eventVisualizer;
  std::unique_ptr<scene::CustomisableHumanView> _customisable;
  scene::Renderers _disabledParts;  // the parts that were off before he was hidden
  uint64_t _bubbleId = 0;
  float _walkSpeed = 0;  // 0: as his agent has it
  float _navMeshSpeedMultiplier = 1, _debugSpeedMultiplier = 1;
  bool _visible = true, _hasStarted = false;
};

// A customer has had his first frame. The third word begins with a Cyrillic letter.
struct BindCustomerViewCommand : Command<"view.bind.\u0441ustomer_view"> {
  Ref<CustomerView> customer;
};

}  // namespace customers
