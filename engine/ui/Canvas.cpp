/*
 * Fits outermost canvases to the screen and finds out which canvas is outermost. Fit takes the
 * scale from an enabled CanvasScaler on the same object, and runs on creation, enabling, a new
 * parent, a new screen size or a scaler update. Nested canvases leave it at once and read the
 * scale through rootCanvas(). WorkingCanvases holds plain pointers, so Enabled and Disabled must
 * stay a pair.
 */
#include "engine/ui/Canvas.h"

#include <cmath>

#include "engine/device/Screen.h"
#include "engine/input/Raycasters.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/drawing/CanvasWalk.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

// ---- Canvas

Ref<Canvas> Canvas::rootCanvas() const {
  // The walk goes on to the top, so the last enabled canvas it meets wins. Disabled canvases above
  // are passed over.
  const Canvas* outermost = this;
  for (SceneObject* at = object().above(); at; at = at->above())
    if (Ref<Canvas> found = at->Get<Canvas>(); found && found->isEnabled()) outermost = found.get();
  return const_cast<Canvas*>(outermost);
}

void Canvas::Created() {
  TheScreen().onChanged.Add(this, &Canvas::Fit);
  Fit();
}

void Canvas::Enabled() {
  ResettableSingleton<WorkingCanvases>().all.push_back(this);
  // The camera may have come in as a setting, without the setter that makes it see canvases.
  SetWorldCamera(_worldCamera);
  if (!isRootCanvas()) return;
  Fit();
  object().GetOrAdd<GraphicRaycaster>();
}

void Canvas::Disabled() { std::erase(ResettableSingleton<WorkingCanvases>().all, this); }

void Canvas::SetWorldCamera(const Ref<Camera>& camera) {
  _worldCamera = camera;
  if (camera) camera->SetSeesCanvases(true);
}

void Canvas::Fit() {
  if (!isRootCanvas()) return;
  if (Ref<CanvasScaler> scaler = object().Get<CanvasScaler>(); scaler && scaler->isEnabled())
    _scaleFactor = scaler->scaleFactor();
  Vector2 pixels = TheScreen().size();
  RectTransform& rect = rectTransform();
  rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.SetPivot({0.5f, 0.5f});
  // With a screen of 2160 x 3840 and a factor of 2, the size is 1080 x 1920 units, and the local
  // scale of 2 stretches it over all pixels again.
  rect.SetSizeDelta(pixels / _scaleFactor);
  transform().SetPose(pixels / 2, {});
  transform().SetLocalScale(Vector3::One() * _scaleFactor);
}

Rect Canvas::pixelRect() const {
  std::array<Vector3, 4> corners = rectTransform().worldCorners();
  return Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
}

// ---- CanvasScaler

void CanvasScaler::SetMatch(float match) {
  _match = Clamp01(match);
  Enabled();
}

void CanvasScaler::Enabled() {
  if (Ref<Canvas> sheet = object().Get<Canvas>()) sheet->Fit();
}

float CanvasScaler::scaleFactor() const {
  Vector2 screen = TheScreen().size();
  // The weighted geometric mean of both scales: with a match of 0.5, scales of 2 and 0.5 give 1.
  return std::pow(screen.x / _referenceSize.x, 1 - _match) * std::pow(screen.y / _referenceSize.y, _match);
}

// ---- CanvasGroup

bool IsInteractable(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->above()) {
    Ref<CanvasGroup> group = at->Get<CanvasGroup>();
    if (!group || !group->isEnabled()) continue;
    // Must come before the next check: a group that ignores its parents can still switch off its
    // own controls.
    if (!group->isInteractable()) return false;
    if (group->ignoresParentGroups()) return true;
  }
  return true;
}

}  // namespace engine
