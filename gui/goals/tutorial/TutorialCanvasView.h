#pragma once

#include <optional>

#include "engine/ui/UIElement.h"
#include "gui/goals/tutorial/MarkerPositionHelper.h"
#include "libs/base/Event.h"

namespace goals_gui {

class TutorialFadingElements;
class TutorialMarker;
class TutorialUiBlockerWithHole;

// A layer above all windows for the tutorial's markers. It can also darken the screen and block touches.
class TutorialCanvasView final : public UIElement {
 public:
  using Blocker = Ref<TutorialUiBlockerWithHole>;
  static Ref<TutorialCanvasView> Create();

  Event<const MarkerTargetData&> onClickMarker;

  void InitMarkers(MarkerTargets markerTargetDatas, MarkerConfig config);
  // Creates the markers of the last InitMarkers again, unless ResetUi has removed them.
  void ReinitMarkers();
  void ResetUi();
  void ClearFader();

  Blocker InitUiBlockerWithHole(const Ref<RectTransform>& holeTarget, const Blocker& blockerTemplate);
  void DeleteUiBlockerWithHole(const Blocker& uiBlocker);
  const std::vector<Blocker>& tutorialUiBlockers() const { return _tutorialUiBlockers; }

 private:
  void ClickMarker(const Ref<SceneObject>& button);

  AUTHORED(SceneObject, _lock);
  AUTHORED(TutorialFadingElements, _fader);

  std::vector<Ref<TutorialMarker>> _markers;
  std::vector<Blocker> _tutorialUiBlockers;
  MarkerTargets _targets;
  MarkerConfig _config;
};

}  // namespace goals_gui
