#pragma once

#include <optional>

#include "engine/ui/UIElement.h"
#include "gui/goals/tutorial/MarkerPositionHelper.h"
#include "libs/base/Event.h"

namespace goals_gui {

class TutorialFadingElements;
class TutorialMarker;
class TutorialUiBlockerWithHole;

// The layer above all windows for the tutorial's pointers, which can also darken the screen and block
// touches.
class TutorialCanvasView final : public UIElement {
 public:
  using Blocker = Ref<TutorialUiBlockerWithHole>;
  // Makes a new layer, on top of the global canvas.
  static Ref<TutorialCanvasView> Create();

  Event<const MarkerTargetData&> onClickMarker;

  void InitMarkers(MarkerTargets markerTargetDatas, MarkerConfig config);
  // Shows the same markers again. Does nothing after a reset.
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
