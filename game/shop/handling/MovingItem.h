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

// The body of a piece of furniture in the player's hand: what his finger hits, its highlight and arrows, how
// it is lifted and dropped, and how it follows him tile by tile.
class MovingItem final : public Component {
 public:
  MEMBER_ENUM(CurrentAnimation, int32_t, Up = 0, Flying, Down, UpDown, PrepareUp)

  // Puts the piece in its place. Sizes are in tiles.
  void Init(std::string id, const MapPosition& mapPosition, Vector2 size,
            std::optional<Vector2> sizeExtension, std::string templateName);
  const MovingItemData& data() const { return _movingItemData; }
  const std::string& itemName() const { return _templateName; }
  bool isTrial() const { return _isTrial; }
  void SetTrial(bool isTrial) { _isTrial = isTrial; }

  // ---- following the finger, which is a point of the world
  void Bind(const Vector3& bindingPoint);
  // Like Bind, and after a moment the piece rises.
  void Press(const Vector3& bindingPoint);
  // Moves the piece towards the point by whole tiles, and diagonally only from afar. Returns its new local
  // position.
  Vector3 Moving(const Vector3& movingVector);

  // ---- its looks
  void SetActiveRender(bool isActive);  // the highlight, in place of the shadow
  void ChangeColor(bool isSelected);
  // Shows that the piece can be moved, by arrows and another colour.
  void StartMoving();
  void StopMoving();
  void SetCanNotUpgrade(bool canNotUpgrade) { _canNotUpgrade = canNotUpgrade; }
  // In a wrong place, the piece hovers, isn't dropped, and is easier to hit than what stands there.
  void SetWrongPosition(bool isWrongPos);
  // Lifts the piece if it has moved, and updates its colours.
  void SetActivePosition();

  // ---- up and down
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

  // For designers of a template that stands at the origin: fits the collider around everything except
  // highlight and shadow.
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
  SETTING(float, _sensitive, 0.5f);  // the finger must be further away than this to move the piece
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
