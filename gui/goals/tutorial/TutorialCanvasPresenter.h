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

// Shows one marker at a time, from when its targets are on the screen until one of them is tapped or hidden.
// Touches are only blocked while the marker is visible.
class TutorialCanvasPresenter final : public ITicktackable, public Tracked {
 public:
  static constexpr double SearchPause = 0.02, SearchTime = 2.5;
  explicit TutorialCanvasPresenter(ITickTackManager& ticks);

  // The listeners may destroy this object.
  Event<> OnCompleteMarker, OnRollBackMarker;

  void ShowMarker(MarkerConfig config, Interrupt interrupt);
  // Stop hides the marker until Continue. The marker can also end while it is hidden.
  void Stop();
  void Continue();
  void Dispose();
  bool NotAlive() const { return !_view; }

  void TickTack() override;

 private:
  void WaitConditions();
  void PointAtTargets();
  bool AcceptClicks() const;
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
  bool _isSearching = false, _acceptClicks = false;
};

}  // namespace goals_gui
