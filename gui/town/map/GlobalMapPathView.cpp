/*
 * Supplies a road's points to its dotted line and its pin, and passes the progress on to the
 * path's view. The points are stored either as relative coordinates or as marker objects in the
 * scene; worldPositions and relativePositions hide this difference and convert where needed with
 * GlobalMapTools.
 */
#include "gui/town/map/GlobalMapPathView.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "gui/town/map/WayPointView.h"
#include "gui/widgets/graphics/DottedLine.h"
#include "gui/widgets/graphics/MapPath.h"
#include "gui/widgets/graphics/MapPathView.h"

namespace town_gui {

Vector2 GlobalMapTools::ConvertWorldPosToRelativePos(const RectTransform& rect, Vector2 worldPos) {
  // The rectangle's width and height must not be zero. In a rectangle of 200 by 100, a local point
  // (50, 25) becomes (0.25, 0.25).
  Vector3 local = rect.transform().PointToLocal({worldPos.x, worldPos.y, 0});
  return {local.x / rect.width(), local.y / rect.height()};
}

Vector2 GlobalMapTools::ConvertRelativePositionToWorldPosition(const RectTransform& rect,
                                                               Vector2 relativePos) {
  // The reverse of the conversion above: the point is scaled to local units first and then
  // transformed, so (0.25, 0.25) in a rectangle of 200 by 100 is the local point (50, 25).
  return Vector2(
      rect.transform().PointToWorld({relativePos.x * rect.width(), relativePos.y * rect.height(), 0}));
}

GlobalMapTools::Points GlobalMapTools::ConvertWorldPositionsToRelativePositions(const RectTransform& rect,
                                                                                Points points) {
  // The points were passed by value, so the caller's list stays unchanged.
  for (Vector2& point : points) point = ConvertWorldPosToRelativePos(rect, point);
  return points;
}

GlobalMapTools::Points GlobalMapTools::ConvertRelativePositionsToWorldPositions(const RectTransform& rect,
                                                                                Points points) {
  for (Vector2& point : points) point = ConvertRelativePositionToWorldPosition(rect, point);
  return points;
}

void GlobalMapPathView::Created() {
  // The markers just hold coordinates. Their transforms can still be read while they are inactive.
  for (const Ref<SceneObject>& point : _positions) point->SetActive(false);
  if (Ref<DottedLine> line = _mapPathView->object().Get<DottedLine>()) line->SetPoints(relativePositions());
}

void GlobalMapPathView::Show() {
  _canvasGroup->SetAlpha(1);
  _isShown = true;
}

void GlobalMapPathView::SetProgress(float progress) {
  // On a reversed road, a progress of 0.25 is passed on as 0.75.
  _mapPathView->SetProgress(_isReversed ? 1 - progress : progress);
}

Vector3 GlobalMapPathView::GetPinPosition(float progress) const {
  Vector2 point = MapPath(worldPositions()).GetPositionByOffset(progress);
  return {point.x, point.y, 0};
}

std::vector<Vector2> GlobalMapPathView::worldPositions() const {
  // The conversion is done anew on each call, so the result follows the rectangle when it moves or
  // changes its size.
  if (!_data.relativePositions.empty())
    return GlobalMapTools::ConvertRelativePositionsToWorldPositions(rectTransform(), _data.relativePositions);
  std::vector<Vector2> points;
  for (const Ref<SceneObject>& point : _positions) points.emplace_back(point->transform().position());
  return points;
}

std::vector<Vector2> GlobalMapPathView::relativePositions() const {
  // Stored points are returned as they are, which spares a conversion to world coordinates and
  // back.
  if (!_data.relativePositions.empty()) return _data.relativePositions;
  return GlobalMapTools::ConvertWorldPositionsToRelativePositions(rectTransform(), worldPositions());
}

}  // namespace town_gui
