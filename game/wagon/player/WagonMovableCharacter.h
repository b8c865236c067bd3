/*
 * Declares the common base of the wagon's walking figures. A derived class supplies the state
 * machine; its states call SetDestination and then poll hasArrived until the walk is over.
 */
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Authored.h"
#include "game/customers/view/CustomerViewBase.h"
#include "game/customisation/CustomisationItem.h"
#include "game/inventory/InventoryItemInfo.h"
#include "libs/base/Ref.h"

namespace engine {
class Animator;
class NavigationAgent;
}  // namespace engine
namespace scene {
class CustomisableHumanView;
}

namespace wagon {

// A figure that walks about the wagon's scene: the player, or a customer.
class WagonMovableCharacter : public customers::CustomerViewBase {
 public:
  WagonMovableCharacter();
  // Defined in the .cpp file, where CustomisableHumanView is a complete type; the unique_ptr below
  // cannot delete it here.
  ~WagonMovableCharacter() override;

  void UpdateLogic() override;
  void DestroySelfAndClear() override;

  void SetupCustomisations(const customisation::CustomisationItems& items,
                           const std::vector<inventory::InventoryItemInfo>& gear = {},
                           const std::string& color = {});
  const Ref<Animator>& animator() const { return _animator; }
  void SetTrigger(std::string_view trigger);

  void SetSpeed(float speed);
  void SetDestination(const Vector3& pos);
  void ChangeAgentPriority(int32_t priorityDelta);
  bool calculatingPath() const;
  bool hasReadyPath() const;
  bool pathCompleted() const;
  // A path still being worked out is not yet a ready one, so pathCompleted alone could report an
  // arrival right after SetDestination.
  bool hasArrived() const { return !calculatingPath() && pathCompleted(); }

 protected:
  void Created() override;
  void Clear() override;
  // Names this character's object. IPathfinderJournal keeps the log of his movements under this name.
  void SetIdent(const std::string& ident);

 private:
  AUTHORED(NavigationAgent, _navMeshAgent);
  Ref<Animator> _animator;
  // Null until SetupCustomisations, which builds a new one each time it is called.
  std::unique_ptr<scene::CustomisableHumanView> _view;
  // The value last sent to the animator as "walk".
  bool _moveState = false;
};

}  // namespace wagon
