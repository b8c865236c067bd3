/*
 * Implements the scene side of the furniture: presses, places to stand, animations and charge
 * indicators. A press comes from the RaycastForwarder to the click service, which looks for a
 * WagonInteractiveObjectView on the pressed object and calls the delegate that Bind has put there.
 * In the other direction, the entities call SetAnimType and ChangeCharges to show their state.
 */
#include "game/wagon/furniture/WagonFurnitureViews.h"

#include <utility>

#include "core/input/RaycastForwarder.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {
namespace {

// The sphere spans heights from 0.15 to 0.35 above the point, so it doesn't reach down to the
// point itself.
bool IsBlocked(const Transform& point) {
  return !FindInSphere(point.position() + Vector3(0, 0.25f, 0), 0.1f,
                       SceneObject::LayerMaskOf("WagonInteractive"), 1)
              .empty();
}

}  // namespace

WagonPlayerInteractionPoints::Point WagonPlayerInteractionPoints::GetInteractionPointForPlayer(
    const Vector3& playerPos) {
  // The check runs once, at the first request, and blocked points stay inactive, so furniture that
  // moves later isn't noticed. A single point isn't checked, as there is no other to choose.
  if (_points.size() > 1 && !std::exchange(_checkPassed, true))
    for (const Ref<Transform>& point : _points)
      if (IsBlocked(*point)) point->object().SetActive(false);

  Ref<Transform> nearest;
  auto distance = [&](const Ref<Transform>& point) {
    return (point->position() - playerPos).squaredLength();
  };
  for (const Ref<Transform>& point : _points)
    if (point->object().isActive() && (!nearest || distance(point) < distance(nearest))) nearest = point;
  // If all points are blocked, the first one is used although it is inactive, so the player always
  // gets a place to go.
  if (!nearest) nearest = _points.at(0);
  return {nearest->position(), nearest->forward()};
}

void WagonInteractiveObjectView::OnClick(SceneType wagonScene) const {
  CustomLog::LogWarning(Format("click on {0} from scene: {1}", "WagonInteractiveObjectView", wagonScene));
  _clickDelegate();
}

void WagonInteractiveObjectClickService::Created() {
  if (Ref<RaycastForwarder> forwarder = RaycastForwarder::instance())
    forwarder->OnClickDown.Add(this, &WagonInteractiveObjectClickService::OnClickDown);
}

void WagonInteractiveObjectClickService::OnClickDown(Vector2, const Ref<SceneObject>& pressed, RouterType) {
  if (!pressed) return;
  if (auto view = pressed->Get<WagonInteractiveObjectView>()) view->OnClick(SceneType::wagonScene);
}

void WagonFurnitureView::Created() {
  // The first trigger for a type wins; a second one is only logged. Entries without a name are
  // skipped, so that type simply has no animation.
  for (const auto& [type, triggerName] : _animationTriggerInfos)
    if (!triggerName.empty() && !_typeToAnimTriggerHash.try_emplace(type, Animator::Hash(triggerName)).second)
      CustomLog::LogError(Format("{0} already has animation type: {1}", object().name(), type));
}

void WagonFurnitureView::Bind(Delegate<> interactDelegate) {
  _interactionPoints = object().Get<WagonPlayerInteractionPoints>();
  object().Get<WagonInteractiveObjectView>()->BindClick(std::move(interactDelegate));
}

void WagonFurnitureView::SetPositionAndRotation(const Vector3& position, const Vector3& rotation,
                                                const Vector3& cameraBackward) {
  transform().SetPosition(position);
  // LookAt needs a target point, not a direction, so one is taken far along `rotation`.
  transform().LookAt(position + rotation * 100);
  // The height is left out of the direction, so this part turns towards the camera without
  // tilting.
  if (_rotateToPlayerSlot)
    _rotateToPlayerSlot->LookAt(_rotateToPlayerSlot->position() +
                                Vector3(cameraBackward.x, 0, cameraBackward.z));
}

void WagonFurnitureView::SetAnimType(AnimationType animationType) {
  auto trigger = _typeToAnimTriggerHash.find(animationType);
  if (_animator && trigger != _typeToAnimTriggerHash.end()) _animator->SetTrigger(trigger->second);
}

void WagonDispenserView::ChangeCharges(int32_t charges) {
  if (_charges.empty()) {
    _charges.push_back(_wagonChargeIndicator);
    const Transform& first = _wagonChargeIndicator->transform();
    // Copies follow the first indicator at steps of 0.25 along its forward axis: for 3 charges
    // they stand at 0, 0.25 and 0.5.
    while (std::ssize(_charges) < charges)
      _charges.push_back(
          _wagonChargeIndicator->CopyAt(first.position() + first.forward() * (0.25f * float(_charges.size())),
                                        first.rotation(), _wagonChargeIndicator->parent()));
  }
  // With 3 indicators and 1 charge left, only the first stays visible; 0 hides them all.
  for (int32_t i = 0; i < std::ssize(_charges); ++i) _charges[i]->SetActive(i < charges);
}

}  // namespace wagon
