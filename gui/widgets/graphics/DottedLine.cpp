/*
 * Draws evenly spaced dots along a MapPath built from the points, after scaling them to the
 * rectangle. LateFrame reads the progress from the material, and a changed value rebuilds the mesh
 * so that dots change colour.
 */
#include "gui/widgets/graphics/DottedLine.h"

#include <cmath>

#include "engine/render/Material.h"
#include "engine/ui/drawing/Shapes.h"
#include "gui/widgets/graphics/MapPath.h"

namespace gui {

void DottedLine::SetPoints(std::vector<Vector2> points) {
  _points = std::move(points);
  SetVerticesDirty();
}

void DottedLine::LateFrame() {
  float travelled = material() ? material()->GetFloat("_FinishGradient") : 0;
  if (std::exchange(_travelled, travelled) != travelled) SetVerticesDirty();
}

void DottedLine::OnPopulateMesh(UIMesh& mesh) {
  std::vector<Vector2> places;
  for (Vector2 point : _points) places.push_back(GetPixelAdjustedRect().At(point));
  MapPath path(std::move(places));
  auto count = int(path.length() / _spacing);
  // This also keeps a path without length away from GetPositionByOffset, which would throw.
  if (count < 1) return;

  mesh.usesShapes = true;
  Rect disc = TheShapes().Disc(std::max(1, int(std::lround(_dotSize / 2 * meshScale()))));
  Vector2 half{_dotSize / 2, _dotSize / 2};
  for (int i = 0; i < count; ++i) {
    // Dots sit in the middle of equal parts: a length of 350 with a spacing of 34 gives 10 dots,
    // at 0.05, 0.15 and so on.
    float offset = (float(i) + 0.5f) / float(count);
    Vector2 place = path.GetPositionByOffset(offset);
    mesh.AddQuad(Rect::Between(place - half, place + half), offset < _travelled ? _travelledColor : color(),
                 disc);
  }
}

}  // namespace gui
