#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/input/RouterType.h"
#include "core/scenes/SceneType.h"
#include "engine/Math.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Delegate.h"
#include "libs/base/Enums.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace engine {
class Animator;
class SceneObject;
class Transform;
}  // namespace engine

namespace wagon {

// Where the player can stand to use a piece of furniture.
class WagonPlayerInteractionPoints final : public Component {
 public:
  struct Point {
    Vector3 position, forward;
  };

  // The nearest point that no other furniture blocks, or else the first one.
  Point GetInteractionPointForPlayer(const Vector3& playerPos);

 private:
  AUTHORED_LIST(Transform, _points, 1);
  bool _checkPassed = false;
};

// An object that the player can press. The object also needs a collider and a RayCastRouter.
class WagonInteractiveObjectView final : public Component {
 public:
  void BindClick(Delegate<> clickDelegate) { _clickDelegate = std::move(clickDelegate); }
  void OnClick(SceneType wagonScene) const;

 private:
  Delegate<> _clickDelegate;
};

// When the player presses an object, calls OnClick of the object's WagonInteractiveObjectView.
class WagonInteractiveObjectClickService final : public Component {
  void Created() override;
  void OnClickDown(Vector2, const Ref<SceneObject>& pressed, RouterType);
};

ENUM(AnimationType, int32_t, StartInteraction = 0, StartTimer, EndTimer)

struct AnimationTriggerInfo {
  AnimationType animationType = AnimationType::StartInteraction;
  std::string triggerName;
  FIELDS(animationType, triggerName)
};

// A piece of furniture in the kitchen. The player can't use it until Bind is called.
class WagonFurnitureView : public Component {
 public:
  // Calls `interactDelegate` when the player presses the furniture. The object must have the components
  // WagonPlayerInteractionPoints and WagonInteractiveObjectView.
  void Bind(Delegate<> interactDelegate);
  WagonPlayerInteractionPoints& points() const { return *_interactionPoints; }

  void SetPositionAndRotation(const Vector3& position, const Vector3& rotation,
                              const Vector3& cameraBackward);
  void SetAnimType(AnimationType animationType);

  OPTIONAL(Transform, bubbleAnchor);
  SETTING(float, verticalBubbleOffset, 0);

 private:
  void Created() override;

  OPTIONAL(Animator, _animator);
  SETTING(std::vector<AnimationTriggerInfo>, _animationTriggerInfos);
  OPTIONAL(Transform, _rotateToPlayerSlot);  // the part that faces the camera
  std::map<AnimationType, int32_t> _typeToAnimTriggerHash;
  Ref<WagonPlayerInteractionPoints> _interactionPoints;
};

class WagonDispenserView final : public WagonFurnitureView {
 public:
  // The first call must pass the maximum, because it creates an indicator for each charge.
  void ChangeCharges(int32_t charges);

  SETTING(std::string, dispenserRefillEndSound, "dispenser_refill_end");

 private:
  AUTHORED(SceneObject, _wagonChargeIndicator);
  std::vector<Ref<SceneObject>> _charges;
};

class WagonWorkbenchView final : public WagonFurnitureView {
 public:
  SETTING(std::string, endOfCraftSound, "end_of_craft");
  AUTHORED_LIST(SceneObject, ingredientSlots, 2);
  AUTHORED(SceneObject, craftSlot);
  OPTIONAL(SceneObject, craftCompleteSlot);
};

class WagonShelfView final : public WagonFurnitureView {
 public:
  AUTHORED(SceneObject, stashAnchor);
};

class WagonTrashBinView final : public WagonFurnitureView {};

}  // namespace wagon
