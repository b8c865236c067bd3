#pragma once

#include "core/debugmode/DebugModeSupportedBehaviour.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "gui/widgets/bubbles/BubbleParameters.h"
#include "libs/base/Event.h"

namespace engine {
class Camera;
class Canvas;
class CanvasGroup;
}  // namespace engine

namespace gui {

class GUIAnimationSetter;

// A small widget that follows an object of the scene, and is destroyed with it. Its template in GUI/GUIWidget
// uses the piece "bubble". A derived class sets itself up in OnAwake, and calls no base there.
//
//   _emotion = _bubbles.AddNewBubble<EmotionBubble>({.anchorTransform = _head, .sceneType = {shopScene}});
class UIBubble : public DebugModeSupportedBehaviour {
 public:
  // Offscreen: the bubble stays on the screen and points at its anchor. OffscreenOnly: it shows only while
  // the anchor is beyond the screen.
  MEMBER_ENUM(Position, int32_t, Simple = 0, Offscreen, OffscreenOnly, SimpleOverlay)
  MEMBER_ENUM(BubbleState, int32_t, Showing = 0, Ready, Hiding)

  Event<UIBubble&> onDestroy;
  // Derived classes raise these.
  Event<> onClick;
  Event<bool> onShowBubbleInfo;

  // ---- its life
  void Init(const BubbleParameters& parameters);
  void Show();
  // Hides the bubble for good: it destroys itself.
  void Hide(bool immediately = false);
  // The bubble is active while it is enabled and one of its scenes is the active one.
  virtual void Enabled(bool enable);
  BubbleState state() const { return _state; }

  // ---- what it follows
  const BubbleParameters& parameters() const { return _parameters; }
  BubbleTag bubbleTag() const { return _parameters.bubbleTag; }
  const Ref<Transform>& Anchor() const { return _parameters.anchorTransform; }
  Vector3 worldTargetPosition() const { return Anchor() ? Anchor()->position() : Vector3(); }
  void SetOffset(const Vector3& offset) { _offset = offset; }

  // ---- its place, in units of the canvas from the lower left corner
  virtual void UpdatePosition();
  void UpdateScale();
  RectTransform& rectTransform() const;
  void SetSize(Vector2 size) { rectTransform().SetSizeDelta(size); }
  const Ref<RectTransform>& offscreenDirectionIndicator() const { return _offscreenDirectionIndicator; }
  bool IsCenterAtScreen() const;
  bool IsRectOnScreen();
  Vector2 ClampToScreen(Vector2 target) const;
  Vector2 ClampToScreenWithSize(Vector2 target, float angle) const;

  // ---- the order: on top is the lower multiplier, then the nearer bubble
  int32_t sortMultiplier() const { return _sortMultiplier; }
  float sqrDistanceToCamera() const { return _sqrDistanceToCamera; }
  void SetSorting(size_t index) { object().SetSiblingIndex(index); }

 protected:
  virtual int32_t customSortMultiplier() const { return 0; }
  // While it is suppressed, the bubble stays hidden even if it is enabled.
  void SetSuppressed(bool isSuppressed);
  virtual void OnShowAnimationFinished() {}
  virtual void OnHideAnimationStarted() {}

  SETTING(Position, _positionType, Position::Simple);
  SETTING(Vector3, _offset);  // from the anchor, in the world
  Vector3 _screenPos;

 private:
  friend class BubbleManager;
  using Component::Enabled;

  void SetInActiveScene(bool isInActiveScene);
  void FinishShowing();
  void DestroySelf();
  void MeasureScreen();
  void TurnIndicator(Vector2 direction);

  OPTIONAL(GUIAnimationSetter, _showAnimation);
  OPTIONAL(GUIAnimationSetter, _hideAnimation);
  SETTING(BubbleScalingParametrs, _scaling);
  // This part fades in as the camera comes nearer: between these two distances, where 1 is nearest.
  OPTIONAL(CanvasGroup, _zoomedInfoWidget);
  SETTING(Vector2, _zoomedInfoBorders, 0, 1);
  OPTIONAL(CanvasGroup, _offscreenBubbleGroup);
  OPTIONAL(RectTransform, _offscreenDirectionIndicator);  // points down when it isn't turned
  SETTING(Vector2, _offscreenMinOffsets);
  SETTING(Vector2, _offscreenMaxOffsets);

  BubbleParameters _parameters;
  Ref<Canvas> _canvas;
  Ref<Camera> _camera;
  Vector2 _screenSizeMin, _screenSizeMax, _rawTargetPosition;
  float _sqrDistanceToCamera = 0;
  int32_t _sortMultiplier = 0;
  BubbleState _state = BubbleState::Showing;
  bool _enable = true, _isInActiveScene = true, _isSuppressed = false, _isGone = false;
  bool _offscreenBubbleGroupVisible = true;
};

}  // namespace gui
