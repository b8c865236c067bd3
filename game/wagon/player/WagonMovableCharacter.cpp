/*
 * Moves a figure with a navigation agent, keeps its animator in step with the walk, and runs its
 * state machine. UpdateLogic drives all this: it first tells the animator whether there is a path,
 * then lets the state machine act, so a destination set by a state reaches the animator on a later
 * update.
 */
#include "game/wagon/player/WagonMovableCharacter.h"

#include <utility>

#include "engine/motion/Animator.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/characters/CustomisableHumanView.h"
#include "game/scene/render/lights/LightSector.h"
#include "game/scene/render/lights/VolumeLightableObject.h"

namespace wagon {

WagonMovableCharacter::WagonMovableCharacter() = default;
WagonMovableCharacter::~WagonMovableCharacter() = default;

void WagonMovableCharacter::Created() { _animator = object().Get<Animator>(); }

void WagonMovableCharacter::UpdateLogic() {
  // The exchange stores the new value and returns the old one, so the animator hears only of
  // changes. With false, true, true in three updates, "walk" is set once, in the second.
  if (bool walks = hasReadyPath(); std::exchange(_moveState, walks) != walks)
    _animator->SetBool("walk", walks);
  // The machine starts on the first update, not when it is set, so the rest of the setup can be
  // finished before its first state is entered. It must be set by then.
  if (!fsm()->isStarted()) fsm()->Start();
  fsm()->Update();
}

void WagonMovableCharacter::DestroySelfAndClear() { object().Destroy(); }

void WagonMovableCharacter::Clear() {
  CustomerViewBase::Clear();
  // A figure may be cleared before it was given a state machine, hence the check.
  if (fsm()) fsm()->OnDestroyRootSceneObject();
}

void WagonMovableCharacter::SetIdent(const std::string& ident) {
  object().SetName(ident);
  Journal("View init model: " + ident);
}

void WagonMovableCharacter::SetupCustomisations(const customisation::CustomisationItems& items,
                                                const std::vector<inventory::InventoryItemInfo>& gear,
                                                const std::string& color) {
  _view = std::make_unique<scene::CustomisableHumanView>(&object());
  _view->Clear();
  _view->ResetCustomisations(items);
  if (!gear.empty()) _view->ResetInventory(gear, color);
  scene::VolumeLightableObject::SetupLightForObject(&object(), scene::LightSector::Wagon);
}

void WagonMovableCharacter::SetTrigger(std::string_view trigger) { _animator->SetTrigger(trigger); }

// ---- walking

void WagonMovableCharacter::SetSpeed(float speed) {
  _navMeshAgent->speed = speed;
  _animator->SetFloat("walk_speed", speed);
}

void WagonMovableCharacter::SetDestination(const Vector3& pos) {
  // Enabled here, so that callers need not care whether the agent was off.
  _navMeshAgent->SetEnabled(true);
  _navMeshAgent->SetDestination(pos);
}

void WagonMovableCharacter::ChangeAgentPriority(int32_t priorityDelta) {
  // Changes add up. To undo a change of 5, call this again with -5.
  _navMeshAgent->avoidancePriority += priorityDelta;
}

bool WagonMovableCharacter::calculatingPath() const { return _navMeshAgent->isPathPending(); }

bool WagonMovableCharacter::hasReadyPath() const { return _navMeshAgent->hasPath(); }

bool WagonMovableCharacter::pathCompleted() const {
  // Both conditions are needed: an agent without a path may still be far from its goal, and one
  // that is 0.05 away may still have a path to follow.
  return !hasReadyPath() && _navMeshAgent->remainingDistance() < 0.1f;
}

}  // namespace wagon
