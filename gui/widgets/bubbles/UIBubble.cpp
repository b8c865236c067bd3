/*
 * Keeps a widget at the screen position of its anchor and takes it through its states, from
 * showing to destruction. Init measures the screen, places and scales the bubble and then starts
 * the show animation; later the manager calls UpdateScale and UpdatePosition in each frame. Hide
 * ends in DestroySelf, at once or after the hide animation. Whether the object is active depends
 * on several flags that are stored separately and combined in Enabled, so changing one doesn't
 * lose the others.
 */
#include "gui/widgets/bubbles/UIBubble.h"

#include <algorithm>
#include <numbers>

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/base/Text.h"

namespace gui {
namespace {

using scene::CameraManager;
using scene::GameCameraType;

// Throws for other camera types. Init then fails, and the manager removes the bubble.
Ref<Camera> CameraOf(GameCameraType type) {
  if (type == GameCameraType::MainCamera) return CameraManager::instance()->MainCamera();
  if (type == GameCameraType::PreviewCamera) return CameraManager::instance()->uIPreview()->camera();
  throw InvalidOperationError(Format("Can not implemented {0}", NameOf(type)));
}

int32_t LayerOf(UIBubble::Position position) {
  return position == UIBubble::Position::Simple ? 2 : position == UIBubble::Position::SimpleOverlay ? 1 : 0;
}

// If the bubble is larger than the screen, `min` is greater than `max`. std::clamp doesn't allow that.
float Limit(float value, float min, float max) { return value < min ? min : std::min(value, max); }

}  // namespace

// ---- showing and hiding

void UIBubble::Init(const BubbleParameters& parameters) {
  // Stored before anything can throw, because the manager's onDestroy handler reads the
  // parameters.
  _parameters = parameters;
  _canvas = GUICanvasGlobalContainer::canvas();
  _camera = CameraOf(parameters.cameraType);
  if (parameters.scaling) _scaling = *parameters.scaling;
  // 0 means that the derived class has no layer of its own, so an override can't ask for layer 0.
  _sortMultiplier = customSortMultiplier() != 0 ? customSortMultiplier() : LayerOf(_positionType);
  if (_offscreenBubbleGroup) _offscreenBubbleGroupVisible = _offscreenBubbleGroup->alpha() == 1;
  rectTransform().SetAnchors({}, {});
  // Needs `_canvas`, and must precede UpdatePosition, which clamps to the borders measured here.
  MeasureScreen();
  UpdatePosition();
  UpdateScale();
  // Does nothing if UpdatePosition has already begun to hide the bubble, as the state is then
  // Hiding.
  Show();
}

void UIBubble::Show() {
  if (_state != BubbleState::Showing) return;
  if (_showAnimation)
    _showAnimation->Init({this, &UIBubble::FinishShowing});
  else
    FinishShowing();
}

void UIBubble::FinishShowing() {
  // The animation may report its end after Hide was called. The bubble must not become Ready again
  // then.
  if (_state != BubbleState::Showing) return;
  _state = BubbleState::Ready;
  OnShowAnimationFinished();
}

void UIBubble::Hide(bool immediately) {
  // Comes before the state check, so an immediate call can cut a running hide animation short.
  if (immediately) return DestroySelf();
  if (std::exchange(_state, BubbleState::Hiding) == BubbleState::Hiding) return;
  if (_showAnimation) _showAnimation->Cancel();
  OnHideAnimationStarted();
  if (_hideAnimation)
    _hideAnimation->Init({this, &UIBubble::DestroySelf});
  else
    DestroySelf();
}

void UIBubble::DestroySelf() {
  // Makes onDestroy fire only once, for example if the hide animation still reports its end after
  // Hide(true). The flag also stops Enabled from activating the object again.
  if (std::exchange(_isGone, true)) return;
  _state = BubbleState::Hiding;
  object().SetActive(false);
  object().Destroy();
  onDestroy.Raise(*this);
  onDestroy.Clear();
}

void UIBubble::Enabled(bool enable) {
  _enable = enable;
  object().SetActive(_enable && _isInActiveScene && !_isSuppressed && !_isGone);
}

void UIBubble::SetSuppressed(bool isSuppressed) {
  _isSuppressed = isSuppressed;
  // The qualified call skips overrides of Enabled, since the wish stored in `_enable` hasn't
  // changed.
  UIBubble::Enabled(_enable);
}

void UIBubble::SetInActiveScene(bool isInActiveScene) {
  _isInActiveScene = isInActiveScene;
  UIBubble::Enabled(_enable);
}

// ---- position

RectTransform& UIBubble::rectTransform() const {
  return transform().rect() ? *transform().rect() : *object().Add<RectTransform>();
}

void UIBubble::UpdatePosition() {
  if (!_enable) return object().SetActive(false);
  // Without an anchor or a camera there is no position to compute, so the bubble disappears at
  // once and begins to hide.
  if (!Anchor() || !_camera) {
    object().SetActive(false);
    return Hide();
  }
  Vector3 anchor = Anchor()->position();
  _screenPos = _camera->WorldToScreen(anchor + _offset);
  _sqrDistanceToCamera = (_camera->transform().position() - anchor).squaredLength();
  // Pixel 960 at a scale factor of 1.5 is 640 in canvas units. A constant offset of 10 makes it
  // 650, whatever the scale.
  Vector2 target = Vector2(_screenPos) / _canvas->scaleFactor() + _parameters.constantUIOffset;
  _rawTargetPosition = target;

  if (_positionType == Position::Offscreen) {
    // The direction takes the bubble's size into account and the position doesn't, so the
    // indicator turns before the anchor itself has left the screen.
    TurnIndicator(target - ClampToScreenWithSize(target, 0));
    return rectTransform().SetAnchoredPosition(ClampToScreen(target));
  }
  if (_positionType != Position::OffscreenOnly) return rectTransform().SetAnchoredPosition(target);

  bool isBeyond = !IsCenterAtScreen();
  if (isBeyond) {
    TurnIndicator(target - ClampToScreen(target));
    rectTransform().SetAnchoredPosition(ClampToScreen(target));
  }
  // The group is touched only when the anchor crosses the border. Raycasts are switched with the
  // alpha, so that an invisible bubble doesn't catch taps.
  if (std::exchange(_offscreenBubbleGroupVisible, isBeyond) == isBeyond || !_offscreenBubbleGroup) return;
  _offscreenBubbleGroup->SetAlpha(isBeyond ? 1 : 0);
  _offscreenBubbleGroup->SetInteractable(isBeyond);
  _offscreenBubbleGroup->SetBlocksRaycasts(isBeyond);
}

void UIBubble::TurnIndicator(Vector2 direction) {
  if (!_offscreenDirectionIndicator) return;
  Transform& indicator = _offscreenDirectionIndicator->transform();
  if (direction.squaredLength() < 1e-6f) return indicator.SetLocalRotation({});
  // Measured counterclockwise from straight down: (0, -1) gives 0, (1, 0) gives 90 and (0, 1)
  // gives 180.
  float degrees = std::atan2(direction.x, -direction.y) * 180 / std::numbers::pi_v<float>;
  indicator.SetRotation(Quaternion::FromAxis(Vector3::Forward(), degrees));
}

void UIBubble::UpdateScale() {
  Ref<CameraManager> cameras = CameraManager::instance();
  if (!cameras) return;
  float distance = cameras->distancePercent();
  // With the sizes 1 and 0.6, a camera halfway out gives a scale of 0.8.
  float scale = Lerp(_scaling.size.x, _scaling.size.y, Clamp01(distance));
  if (transform().localScale().x != scale) transform().SetLocalScale(Vector3::One() * scale);
  if (!_zoomedInfoWidget) return;
  auto [from, to] = _zoomedInfoBorders;
  float nearness = 1 - distance;
  // With the borders 0.25 and 0.75, a nearness of 0.5 gives an alpha of 0.5. If the borders are
  // equal or reversed, the widget switches at `to`, which also avoids a division by zero.
  _zoomedInfoWidget->SetAlpha(to > from ? Clamp01((nearness - from) / (to - from)) : nearness >= to);
}

void UIBubble::MeasureScreen() {
  LazyInjection<IUISafeAreaManager> safeArea;
  _screenSizeMin = _offscreenMinOffsets;
  _screenSizeMax = TheScreen().size() / _canvas->scaleFactor() - _offscreenMaxOffsets;
  _screenSizeMax.y += float(safeArea->Indent());
}

bool UIBubble::IsCenterAtScreen() const { return ClampToScreen(_rawTargetPosition) == _rawTargetPosition; }

// Judges the place where the bubble was last put, not its target. Touching a border counts as
// outside.
bool UIBubble::IsRectOnScreen() {
  MeasureScreen();
  std::array<Vector3, 4> corners = rectTransform().worldCorners();
  Vector2 min = Vector2(corners[0]) / _canvas->scaleFactor(),
          max = Vector2(corners[2]) / _canvas->scaleFactor();
  return max.x < _screenSizeMax.x && max.y < _screenSizeMax.y && min.x > _screenSizeMin.x &&
         min.y > _screenSizeMin.y;
}

Vector2 UIBubble::ClampToScreen(Vector2 target) const {
  return {Limit(target.x, _screenSizeMin.x, _screenSizeMax.x),
          Limit(target.y, _screenSizeMin.y, _screenSizeMax.y)};
}

Vector2 UIBubble::ClampToScreenWithSize(Vector2 target, float angle) const {
  Vector2 size = rectTransform().size();
  // Half the width, projected by the angle: a width of 100 keeps 50 from the sides at 0 degrees,
  // 25 at 60 and nothing at 90.
  float side = std::abs(std::cos(angle * std::numbers::pi_v<float> / 180) * size.x) / 2;
  return {Limit(target.x, _screenSizeMin.x + side, _screenSizeMax.x - side),
          Limit(target.y, _screenSizeMin.y + size.y / 2, _screenSizeMax.y - size.y)};
}

}  // namespace gui
