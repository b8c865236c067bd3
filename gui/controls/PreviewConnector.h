#pragma once

#include "engine/render/Material.h"
#include "engine/scene/Component.h"
#include "gui/controls/GUIUtils.h"

namespace engine {
class RawImage;
class RectTransform;
struct PointerEvent;
}  // namespace engine

namespace gui {

// Shows the 3D preview in the RawImage on its object: the full width of the preview, and as much of its
// height as fits. On a screen that is wider than a phone's, the sides are cut off, unless the image is as
// wide as the screen.
class PreviewConnector final : public Component {
 public:
  SETTING(VerticalAlignment, verticalAlignment, VerticalAlignment::Center);

  void Init();
  void ReInit();
  // Whether taps reach the models. Call this before Init to enable them.
  void SetClickEnabled(bool isEnabled) { _readClicks = isEnabled; }

  // The position in the window at which this point of the stage appears.
  Vector3 GetWorldUIPosition(const Vector3& previewCameraPosition) const;
  static Rect RectTransformToScreenSpace(const RectTransform& rect);

 protected:
  void Started() override { Init(); }
  void LateFrame() override;  // the sizes of the image and of the screen may change

 private:
  void AdjustPreviewRatio(const Texture& texture);
  void OnBackgroundClick(PointerEvent& pointer);

  SETTING(bool, _readClicks, false);
  SETTING(Ref<Material>, _customMaterial);
  Ref<RawImage> _targetImage;
  bool _inited = false, _hearsClicks = false;
};

}  // namespace gui
