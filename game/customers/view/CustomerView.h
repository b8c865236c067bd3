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

// A customer in the scene. The code that creates the view must call SetModel and SetFSM. From the first frame
// on, ICustomerViewSystem updates the view. In the street the customer moves on the navigation mesh, and in
// the shop on a path of the grid.
class CustomerView : public CustomerViewBase, public IPointerClickHandler {
 public:
  CustomerView();
  ~CustomerView() override;

  Event<CustomerView&> destroyCustomer;
  Event<fsm::FsmEvent> animationReady;   // forwards the FsmEventsVisualizer's event
  Event<> bubbleClicked;                 // forwards the FsmEventsVisualizer's event
  Event<CustomerView&, bool> onNavMesh;  // raised by SetNavmeshControl

  void SetModel(std::shared_ptr<CustomerModel> model);
  const std::shared_ptr<CustomerModel>& model() const { return _model; }
  const std::string& customerId() const { return _customerId; }

  void UpdateLogic() override;
  void OnFsmEvent(fsm::FsmEvent event, const std::any& args = {});
  FsmEventsVisualizer& eventVisualizer();
  void OnSaveTempData();
  void DestroySelfAndClear() override;

  // ---- walking
  virtual Ref<pathfinder::PathfinderAgent> pathfinderAgent();  // empty once the view is destroyed
  pathfinder::PathPtr path();                                  // null if there is no agent
  void MoveBy(pathfinder::PathPtr path);
  void FailPath();
  void StopPath();  // stops the walk without raising an event
  NavMeshController& navMeshController() { return _navMeshController; }
  void SetNavmeshControl(bool isNavMesh);
  void RotateToCounter();

  void SetPathfinderAgentSpeed(float walkSpeed);
  void SetNavmeshSpeedMultiplier(float multiplier);
  void SetDebugSpeedMultiplier(float multiplier);

  // ---- visibility and taps
  void SetVisibility(bool visible);
  // The object above which trade and dialog bubbles are shown.
  const Ref<SceneObject>& bubleTransform() const { return _bubleTransform; }
  // A tap on the customer then counts as a tap on the bubble with this id. 0: no bubble.
  void SetBubbleId(uint64_t id) { _bubbleId = id; }
  void SetBubleTransform(Ref<SceneObject> anchor) { _bubleTransform = std::move(anchor); }
  void OnPointerClick(PointerEvent& event) override;

 protected:
  void Created() override;
  void Started() override;
  void Clear() override;
  virtual void InitLight();
  virtual void Announce();  // asks ICustomerViewSystem to update this view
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
  scene::Renderers _disabledParts;  // the renderers that were disabled before the customer was hidden
  uint64_t _bubbleId = 0;
  float _walkSpeed = 0;  // 0: the agent's default speed
  float _navMeshSpeedMultiplier = 1, _debugSpeedMultiplier = 1;
  bool _visible = true, _hasStarted = false;
};

// Dispatched once for each new view, so that ICustomerViewSystem updates it. The "c" of "customer_view" in
// this name is a Cyrillic letter.
struct BindCustomerViewCommand : Command<"view.bind.\u0441ustomer_view"> {
  Ref<CustomerView> customer;
};

}  // namespace customers
