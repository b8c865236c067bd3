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

// Shows the 3D preview in the RawImage on the same object: its full width, and as much of its height as fits.
// On screens wider than a phone's, the sides are cut off if the image is narrower than the screen.
class PreviewConnector final : public Component {
 public:
  SETTING(VerticalAlignment, verticalAlignment, VerticalAlignment::Center);

  void Init();
  void ReInit();
  // Whether taps on the image reach the models. To enable them, call this before Init.
  void SetClickEnabled(bool isEnabled) { _readClicks = isEnabled; }

  // Where the window shows this point of the preview's 3D scene.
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
