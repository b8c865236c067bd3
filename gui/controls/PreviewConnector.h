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

// Shows the 3D preview in the RawImage on the same object. On a phone, the image shows the preview's full
// width, and as much of the height as fits. On a wider screen, an image that is narrower than the screen
// doesn't show the left and right sides of the preview.
class PreviewConnector final : public Component {
 public:
  SETTING(VerticalAlignment, verticalAlignment, VerticalAlignment::Center);

  void Init();
  void ReInit();
  // Sets whether taps on the image reach the models in the preview. To enable taps, call this before Init.
  void SetClickEnabled(bool isEnabled) { _readClicks = isEnabled; }

  // Converts a point of the preview's 3D scene into the position where the window shows this point.
  Vector3 GetWorldUIPosition(const Vector3& previewCameraPosition) const;
  static Rect RectTransformToScreenSpace(const RectTransform& rect);

 protected:
  void Started() override { Init(); }
  void LateFrame() override;  // fits the preview into the image, whose size may change

 private:
  void AdjustPreviewRatio(const Texture& texture);
  void OnBackgroundClick(PointerEvent& pointer);

  SETTING(bool, _readClicks, false);
  SETTING(Ref<Material>, _customMaterial);
  Ref<RawImage> _targetImage;
  bool _inited = false, _hearsClicks = false;
};

}  // namespace gui
