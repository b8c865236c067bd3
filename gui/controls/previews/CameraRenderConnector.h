#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

class GradientRawImage;

// Shows the top and the bottom of the 3D scene in two strips. Each strip fades towards the middle of the
// screen.
class CameraRenderConnector final : public Component {
 public:
  static void UpdateUVRect(GradientRawImage& gradientArea);

 private:
  void Started() override;

  OPTIONAL(GradientRawImage, _targetImageBottom);
  OPTIONAL(GradientRawImage, _targetImageTop);  // reaches beyond the safe area to the top of the screen
};

}  // namespace gui
