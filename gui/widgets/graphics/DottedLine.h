#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A trail of dots through points, which run from 0 to 1 across its rectangle. The part that was travelled,
// according to a MapPathView, has another colour.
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
