#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A dotted line through points with coordinates from 0 to 1 across the rectangle. The travelled part of the
// line has another colour. A MapPathView sets how long this part is.
class DottedLine final : public Image {
 public:
  void SetPoints(std::vector<Vector2> points);

 private:
  void OnPopulateMesh(UIMesh& mesh) override;
  void LateFrame() override;

  SETTING(std::vector<Vector2>, _points);
  SETTING(float, _dotSize, 20);
  SETTING(float, _spacing, 34);
  SETTING(Color, _travelledColor);
  float _travelled = 0;
};

}  // namespace gui
