#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A picture that fades into a colour at its upper or lower edge.
class GradientRawImage final : public RawImage {
 public:
  // `offset` is the visible share of the picture's height (0 to 1), from the edge that doesn't fade.
  void SetScreenOffset(float offset);
  void SetNativeSize();

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(float, _gradientTopOffset, 0);  // how far below the upper edge the fading begins
  SETTING(Color, _fadeColor, 1, 1, 1, 0);
  SETTING(bool, _fadeTop, false);
};

}  // namespace gui
