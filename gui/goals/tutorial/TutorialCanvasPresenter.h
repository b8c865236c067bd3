#pragma once

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "gui/goals/tutorial/InterruptFactory.h"
#include "gui/goals/tutorial/MarkerPositionHelper.h"
#include "libs/base/Event.h"

namespace gui {
class IGUIManager;
}

namespace goals_gui {

class TutorialCanvasView;

// Shows one marker at a time: waits for its targets, and then watches them until the player taps one or they
// disappear. While it waits, no touches are blocked.
class TutorialCanvasPresenter final : public ITicktackable, public Tracked {
 public:
  static constexpr double SearchPause = 0.02, SearchTime = 2.5;
  explicit TutorialCanvasPresenter(ITickTackManager& ticks);

  // Raised last, because a listener may destroy this object.
  Event<> OnCompleteMarker, OnRollBackMarker;

  void ShowMarker(MarkerConfig config, Interrupt interrupt);
  // Stop only hides the canvas. The targets are still searched for and watched.
  void Stop();
  void Continue();
  void Dispose();
  bool NotAlive() const { return !_view; }

  void TickTack() override;

 private:
  void WaitConditions();
  bool MustRollBack() const;
  void OnClickMarker(const MarkerTargetData& data);
  void CompleteMarker() { EndMarker(OnCompleteMarker); }
  void EndMarker(const Event<>& outcome);

  LazyInjection<IGUIManager> _guiManager;
  Ref<TutorialCanvasView> _view;
  MarkerConfig _config;
  Interrupt _interrupt;
  MarkerTargets _targets;  // empty until they are found
  double _startTime = 0, _nextSearch = 0, _missingSince = 0;
  bool _isSearching = false;
};

}  // namespace goals_gui
