#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A part of a picture that fades into a colour at its upper or lower edge.
class GradientRawImage final : public RawImage {
 public:
  // `offset` is the visible part of the picture's height. It begins at the edge that doesn't fade.
  void SetScreenOffset(float offset);
  void SetNativeSize();

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(float, _gradientTopOffset, 0);  // the height of the upper of the picture's two bands
  SETTING(Color, _fadeColor, 1, 1, 1, 0);
  SETTING(bool, _fadeTop, false);
};

}  // namespace gui
