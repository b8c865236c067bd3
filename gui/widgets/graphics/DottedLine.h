#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A dotted line through points, whose coordinates go from 0 to 1 across the rectangle. The travelled part has
// another colour; a MapPathView says how long that part is.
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
