#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A strip of a picture that dissolves into a colour at its upper or lower edge.
class GradientRawImage final : public RawImage {
 public:
  // The image shows this share of the picture's height, at the edge that doesn't fade.
  void SetScreenOffset(float offset);
  void SetNativeSize();

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(float, _gradientTopOffset, 0);  // the height of the upper of its two bands
  SETTING(Color, _fadeColor, 1, 1, 1, 0);
  SETTING(bool, _fadeTop, false);
};

}  // namespace gui
