#pragma once

#include <optional>
#include <string>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "game/shop/grid/MapPosition.h"

namespace engine {
class BoxCollider;
class Renderer;
}  // namespace engine

namespace shop {

class SelectedItemArrowsView;

struct MovingItemData {
  std::string id;
  MapPosition mapPosition;
};

// Shows a piece of furniture that the player selects and drags: it rises and lands, has a highlight and
// arrows, and follows the finger tile by tile. Also has the collider that the finger hits.
class MovingItem final : public Component {
 public:
  MEMBER_ENUM(CurrentAnimation, int32_t, Up = 0, Flying, Down, UpDown, PrepareUp)

  // Sizes are in tiles. `sizeExtension` is what the next level adds.
  void Init(std::string id, const MapPosition& mapPosition, Vector2 size,
            std::optional<Vector2> sizeExtension, std::string templateName);
  const MovingItemData& data() const { return _movingItemData; }
  const std::string& itemName() const { return _templateName; }
  bool isTrial() const { return _isTrial; }
  void SetTrial(bool isTrial) { _isTrial = isTrial; }

  // ---- following the finger. Each argument is the point of the floor below it.
  void Bind(const Vector3& bindingPoint);  // remembers where the finger holds the piece
  // Calls Bind, and lifts the piece after a moment.
  void Press(const Vector3& bindingPoint);
  // Moves the piece by whole tiles towards the finger, and diagonally only if it is at least two tiles away
  // in both directions. Returns the new local position.
  Vector3 Moving(const Vector3& movingVector);

  // ---- highlight, colours and arrows
  void SetActiveRender(bool isActive);  // true shows the highlight, false the shadow
  void ChangeColor(bool isSelected);
  // Shows with arrows and another colour that the player can move the piece.
  void StartMoving();
  void StopMoving();
  void SetCanNotUpgrade(bool canNotUpgrade) { _canNotUpgrade = canNotUpgrade; }
  // In a wrong place, the piece hovers, and its collider is larger, so that the player touches this piece and
  // not the furniture below it.
  void SetWrongPosition(bool isWrongPos);
  // Lifts the piece if it has moved, and updates its colours.
  void SetActivePosition();

  // ---- lifting and putting down
  CurrentAnimation currentAnimation() const { return _currentAnimation; }
  void AnimateUp(float delay);
  void AnimateOnlyFly(bool instantUp = false);
  void AnimateOnlyDown(bool withFx = true);
  void AnimateUpDown();
  void AnimateRotate() {
    if (_isTrial)
      AnimateOnlyFly();
    else
      AnimateUpDown();
  }
  void AnimateEndDrag();
  void AnimateFixed() {
    AnimateOnlyFly(true);
    AnimateOnlyDown();
  }
  void RevertAnimState();

  // For designers: fits the collider around all but highlight and shadow. The template must be at the origin.
  void CalculateBoxCollider();

 private:
  void Created() override;
  void ChangeUp(bool isSelected);
  void SetMovingState(bool isActive);
  Sequence& NewSequence();
  Tween MoveTo(float height, float seconds, Ease ease) const;
  void Hover();
  void ShowLanding();

  SETTING(bool, _changeColor, true);
  SETTING(float, _sensitive, 0.5f);  // how far, in the world, the finger must move before the piece follows
  SETTING(float, _upY, 1);
  AUTHORED(Transform, _item);
  OPTIONAL(Renderer, _activeRender);
  OPTIONAL(Renderer, _shadowRender);
  AUTHORED(BoxCollider, _clickCollider);

  MovingItemData _movingItemData;
  std::string _templateName;
  Vector2 _size;
  std::optional<Vector2> _sizeExtension;
  Vector3 _bindingDiff, _defaultSize;
  float _startY = 0;
  Sequence _upSequence;
  CurrentAnimation _currentAnimation = CurrentAnimation::Down;
  Ref<SelectedItemArrowsView> _arrowsView;
  bool _isMovingState = false, _isMoving = false, _canNotUpgrade = false, _hasWrongPos = false;
  bool _isTrial = false;
};

}  // namespace shop
