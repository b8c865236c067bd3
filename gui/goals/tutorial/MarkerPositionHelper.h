#pragma once

#include <memory>
#include <vector>

#include "gui/goals/tutorial/MarkerConfig.h"
#include "libs/base/Ref.h"

namespace engine {
class RectTransform;
class SceneObject;
}  // namespace engine

namespace goals_gui {

class ITutorialInteractiveElement;

// One control that a marker points at.
struct MarkerTargetData {
  Ref<SceneObject> targetButton;
  Ref<SceneObject> targetButtonRootContainer;  // the button's window or bubble
  Ref<SceneObject> customMarkerVisualAnchor;
  Ref<RectTransform> customMarkerVisualFadingRoot;
  std::shared_ptr<ITutorialInteractiveElement> targetInteractiveElement;
};
using MarkerTargets = std::vector<MarkerTargetData>;

// Finds the targets of a marker on the screen.
struct MarkerPositionHelper {
  static bool IsMarkerOnPosition(const MarkerConfig& config, MarkerTargets& markersOutData);
  // True if the marker's window is open, but its target isn't there at all, not even as a hidden object.
  static bool IsTargetUnknown(const MarkerConfig& config);
};

}  // namespace goals_gui
