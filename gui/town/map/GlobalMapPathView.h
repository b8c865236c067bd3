#pragma once

#include <span>

#include "engine/ui/UIElement.h"
#include "gui/town/TownForward.h"

namespace gui {
class MapPathView;
}

namespace town_gui {

class WayPointView;

// Converts points between world coordinates and coordinates relative to a rectangle. Relative coordinates are
// measured from the pivot, in units of the rectangle's width and height.
struct GlobalMapTools {
  using Points = std::vector<Vector2>;
  static Vector2 ConvertWorldPosToRelativePos(const RectTransform& rect, Vector2 worldPos);
  static Vector2 ConvertRelativePositionToWorldPosition(const RectTransform& rect, Vector2 relativePos);
  static Points ConvertWorldPositionsToRelativePositions(const RectTransform& rect, Points points);
  static Points ConvertRelativePositionsToWorldPositions(const RectTransform& rect, Points points);
};

struct MapPathData {
  std::vector<Vector2> relativePositions;
  FIELDS(relativePositions)
};

// The road between two places on the map. Its points are in _data or, if that is empty, in _positions.
class GlobalMapPathView final : public UIElement {
 public:
  void Show();
  bool isShown() const { return _isShown; }
  void SetProgress(float progress);
  Vector3 GetPinPosition(float progress) const;

  const Ref<WayPointView>& from() const { return _from; }
  const Ref<WayPointView>& to() const { return _to; }  // null for the road beyond the last outpost
  bool isEndlessPath() const { return _isEndlessPath; }
  std::vector<Vector2> worldPositions() const;
  std::vector<Vector2> relativePositions() const;

 private:
  void Created() override;

  SETTING(std::vector<Ref<SceneObject>>, _positions);
  SETTING(MapPathData, _data);
  AUTHORED(MapPathView, _mapPathView);
  OPTIONAL(WayPointView, _from);
  OPTIONAL(WayPointView, _to);
  SETTING(bool, _isReversed, false);  // whether the road is drawn from its end to its start
  SETTING(bool, _isEndlessPath, false);
  AUTHORED(CanvasGroup, _canvasGroup);
  bool _isShown = false;
};

}  // namespace town_gui
