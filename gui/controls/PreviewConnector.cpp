/*
 * Puts the texture that ImageEffects renders into a RawImage and converts points between the two.
 * Init fetches the texture and, if clicks are wanted, adds the listener; after that, LateFrame
 * keeps choosing the part of the texture to show. This UV rectangle is what the conversions share:
 * OnBackgroundClick goes through it from the image to the preview, GetWorldUIPosition from the
 * preview to the image.
 */
#include "gui/controls/PreviewConnector.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/input/EventTrigger.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectTransform.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"

namespace gui {

using scene::CameraManager;

void PreviewConnector::ReInit() {
  _inited = false;
  Init();
}

void PreviewConnector::Init() {
  // The flag is set even if Init returns early below, so after that only ReInit tries again.
  if (std::exchange(_inited, true)) return;
  _targetImage = object().Get<RawImage>();
  Ref<scene::ImageEffects> effects = scene::ImageEffects::instance();
  if (!_targetImage || !effects) return;
  _targetImage->SetTexture(effects->GetMainRT());
  LateFrame();
  // _hearsClicks outlasts ReInit, so the listener is added once. While clicks are off it stays
  // false, and a later ReInit can still add the listener.
  if (!_readClicks || std::exchange(_hearsClicks, true)) return;
  _targetImage->SetRaycastTarget(true);
  object().GetOrAdd<EventTrigger>()->onPointerClick.Add(this, &PreviewConnector::OnBackgroundClick);
}

void PreviewConnector::LateFrame() {
  // Without a preview, the texture shows the world, which must not appear a second time in a closing window.
  if (Ref<scene::ImageEffects> effects = scene::ImageEffects::instance(); effects && _targetImage)
    _targetImage->SetEnabled(effects->previewCamera()->isWorking());
  if (_targetImage && _targetImage->texture()) AdjustPreviewRatio(*_targetImage->texture());
}

void PreviewConnector::AdjustPreviewRatio(const Texture& texture) {
  Vector2 size = transform().rect()->size();
  // A zero size would put infinity or NaN into the UV rectangle.
  if (size.x <= 0 || size.y <= 0) return;
  Ref<SceneObject> canvas = GUICanvasGlobalContainer::root();
  Vector2 seen = texture.size(), phone = canvas ? canvas->Get<CanvasScaler>()->referenceSize() : seen;
  float ratio = seen.x / seen.y;
  Rect uv;
  // With texture and phone both 1000x2000 and an image of 1000x1000, the height is 0.5 * 1000 /
  // 1000 = 0.5 and the width 0.5 * 1 / 0.5 = 1: full width, half the height, undistorted. Centred,
  // uv.y is 0.25.
  uv.height = std::min(ratio, phone.x / phone.y) * size.y / std::min(size.x, phone.x);
  uv.width = uv.height * size.x / size.y / ratio;
  uv.x = (1 - uv.width) / 2;
  float rest = 1 - uv.height;
  uv.y = verticalAlignment == VerticalAlignment::Top      ? rest
         : verticalAlignment == VerticalAlignment::Bottom ? 0
                                                          : rest / 2;
  if (uv != _targetImage->uvRect()) _targetImage->SetUvRect(uv);
  if (_customMaterial)
    _customMaterial->SetVector(scene::ShaderProperies::RawImageMaskCorrection,
                               {1 / uv.width, 1 / uv.height, uv.x, uv.y});
}

// Converts the click's position for the preview, because the image may show only a part of the preview.
void PreviewConnector::OnBackgroundClick(PointerEvent& pointer) {
  Rect shown = RectTransformToScreenSpace(*transform().rect());
  Vector2 part = (pointer.position - shown.min()) * Vector2{1 / shown.width, 1 / shown.height};
  // _readClicks is checked again because SetClickEnabled(false) doesn't remove the listener.
  if (_readClicks && part.x >= 0 && part.x <= 1 && part.y >= 0 && part.y <= 1)
    CameraManager::instance()->uIPreview()->Click(_targetImage->uvRect().At(part) * TheScreen().size());
}

Rect PreviewConnector::RectTransformToScreenSpace(const RectTransform& rect) {
  const Ref<Camera>& camera = CameraManager::instance()->UICamera();
  std::array<Vector3, 4> corners = rect.worldCorners();
  return Rect::Between(Vector2(camera->WorldToScreen(corners[0])),
                       Vector2(camera->WorldToScreen(corners[2])));
}

Vector3 PreviewConnector::GetWorldUIPosition(const Vector3& previewCameraPosition) const {
  if (!_targetImage || !_targetImage->texture()) return {};
  Vector3 seen = CameraManager::instance()->uIPreview()->camera()->WorldToViewport(previewCameraPosition);
  const Rect& uv = _targetImage->uvRect();
  // The reverse of At() in OnBackgroundClick: with uv.y = 0.25 and uv.height = 0.5, a point at 0.5
  // in the preview is at 0.5 in the image, too.
  Vector2 part{(seen.x - uv.x) / uv.width, (seen.y - uv.y) / uv.height};
  const RectTransform& rect = *transform().rect();
  return transform().PointToWorld((part - rect.pivot()) * rect.size());
}

}  // namespace gui
