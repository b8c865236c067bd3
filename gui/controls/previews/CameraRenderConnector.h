#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

class GradientRawImage;

// Shows the upper and the lower edge of the scene in two strips, which fade into the window.
class CameraRenderConnector final : public Component {
 public:
  static void UpdateUVRect(GradientRawImage& gradientArea);

 private:
  void Started() override;

  OPTIONAL(GradientRawImage, _targetImageBottom);
  OPTIONAL(GradientRawImage, _targetImageTop);  // the image that extends beyond the safe area
};

}  // namespace gui
