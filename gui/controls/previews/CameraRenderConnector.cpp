/*
 * Gives both strips the main camera's render texture and tells each how much of the screen's
 * height it covers.
 */
#include "gui/controls/previews/CameraRenderConnector.h"

#include "core/container/LazyInjection.h"
#include "engine/device/Screen.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/widgets/graphics/GradientRawImage.h"

namespace gui {

void CameraRenderConnector::Started() {
  Ref<scene::ImageEffects> effects = scene::ImageEffects::instance();
  // Without image effects there is no texture to show, and the strips stay as authored.
  if (!effects) return;
  if (_targetImageTop) {
    // Added to the authored values, so a second run would shift the strip again. It must precede
    // UpdateUVRect, which reads the height.
    Vector2 more{0, -float(LazyInjection<IUISafeAreaManager>()->Indent())};
    RectTransform& rect = _targetImageTop->rectTransform();
    rect.SetAnchoredPosition(rect.anchoredPosition() + more);
    rect.SetSizeDelta(rect.sizeDelta() + more);
  }
  for (const Ref<GradientRawImage>& strip : {_targetImageBottom, _targetImageTop}) {
    if (!strip) continue;
    UpdateUVRect(*strip);
    strip->SetTexture(effects->GetMainRT());
  }
}

void CameraRenderConnector::UpdateUVRect(GradientRawImage& gradientArea) {
  // The scale factor turns canvas units into pixels: 200 units at 1.5 on a screen 1200 high give
  // 0.25.
  gradientArea.SetScreenOffset(gradientArea.rectTransform().height() / TheScreen().size().y *
                               GUICanvasGlobalContainer::canvas()->scaleFactor());
}

}  // namespace gui
