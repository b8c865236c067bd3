#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "gui/goals/tutorial/MarkerConfig.h"
#include "libs/base/Event.h"

namespace engine {
class Button;
class Graphic;
class RectTransform;
}  // namespace engine
namespace gui {
class CanvasSortingOrderProxyDynamic;
}

namespace goals_gui {

// A pointer that shows the player where to tap. Its own button covers the target and receives the tap.
class TutorialMarker final : public Component {
 public:
  Event<const Ref<SceneObject>&> onMarkerClick;  // raised with the marker's target

  void Init(const Ref<SceneObject>& targetButton, const MarkerConfig& config);
  // Draws the pointer at this object instead of the target.
  void SetCustomVisualAnchor(const Ref<SceneObject>& customAnchor);
  void SetSortingOrderBehaviour(bool overrideCanvasSortingOrder);

 private:
  void Created() override;
  void LateFrame() override;

  AUTHORED(Button, _clickButton);
  AUTHORED(RectTransform, _clickArea);
  AUTHORED(RectTransform, _visualAnchorRoot);
  OPTIONAL(CanvasSortingOrderProxyDynamic, _sortingOrder);

  Ref<SceneObject> _target, _customAnchor;
};

struct TutorialMarkerFactory {
  static Ref<TutorialMarker> GetTutorialMarkerTemplate(std::string_view tutorialMarkerType);
};

// Rings that spread from a dot, one after the other.
class CircleMarkerAnimation final : public Component {
 public:
  struct CircleSettings {
    float startRadius = 0, endRadius = 0;
    FIELDS(startRadius, endRadius)
  };
  struct AnimationSettings {
    float markerStart = 0, markerEnd = 0;
    float durationOneInterval = 1, delayAfter = 0, inrevalTimeOffset = 0;
    Easing fadeEase = Ease::linear, radiusEase = Ease::linear;
    CircleSettings defaultSettings;
    std::vector<CircleSettings> overrideSettings;  // replace `defaultSettings` for the first rings
    FIELDS(markerStart, markerEnd, durationOneInterval, delayAfter, inrevalTimeOffset, fadeEase, radiusEase,
           defaultSettings, overrideSettings)
  };

  Sequence PlayAnimation();

 private:
  void Created() override;

  SETTING(bool, _playOnCreate, true);
  AUTHORED(Graphic, _marker);
  SETTING(Easing, _markerEase, Ease::linear);
  AUTHORED_LIST(Graphic, _waves, 2);
  SETTING(AnimationSettings, _settings);
};

}  // namespace goals_gui
