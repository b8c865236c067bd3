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

// Lets the raw image beside it show the 3D preview: the whole width of its picture, and as much of the height
// as fits. On a screen that is wider than a phone's it shows the same, from the middle, and one that fills
// the screen more at its sides.
class PreviewConnector final : public Component {
 public:
  SETTING(VerticalAlignment, verticalAlignment, VerticalAlignment::Center);

  void Init();
  void ReInit();
  // A tap reaches the models only if clicks were enabled when it began.
  void SetClickEnabled(bool isEnabled) { _readClicks = isEnabled; }

  // Where the window shows this point of the stage.
  Vector3 GetWorldUIPosition(const Vector3& previewCameraPosition) const;
  static Rect RectTransformToScreenSpace(const RectTransform& rect);

 protected:
  void Started() override { Init(); }
  void LateFrame() override;  // the image and the screen change their shapes

 private:
  void AdjustPreviewRatio(const Texture& texture);
  void OnBackgroundClick(PointerEvent& pointer);

  SETTING(bool, _readClicks, false);
  SETTING(Ref<Material>, _customMaterial);
  Ref<RawImage> _targetImage;
  bool _inited = false, _hearsClicks = false;
};

}  // namespace gui
