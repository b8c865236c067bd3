#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

class GradientRawImage;

// Shows the lower and the upper edge of the live scene in two strips that dissolve into a window.
class CameraRenderConnector final : public Component {
 public:
  static void UpdateUVRect(GradientRawImage& gradientArea);

 private:
  void Started() override;

  OPTIONAL(GradientRawImage, _targetImageBottom);
  OPTIONAL(GradientRawImage, _targetImageTop);  // it reaches past the safe area
};

}  // namespace gui
