#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

class GradientRawImage;

// Shows the top and bottom of the 3D scene in two strips that fade towards the middle of the screen.
class CameraRenderConnector final : public Component {
 public:
  static void UpdateUVRect(GradientRawImage& gradientArea);

 private:
  void Started() override;

  OPTIONAL(GradientRawImage, _targetImageBottom);
  OPTIONAL(GradientRawImage, _targetImageTop);  // reaches to the top of the screen, beyond the safe area
};

}  // namespace gui
