/*
 * Keeps a small resource view in step with the resource and its factory. The resource's change
 * event updates the amount, while each tick moves the bar. The bar shows an estimate that grows
 * with time and is corrected whenever the factory reports a new progress value. The constructor
 * subscribes to both sources, and Clear undoes both.
 */
#include "gui/hud/resources/SmallResourcePresenter.h"

#include "game/player/industries/IResourceFactory.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/Resource.h"
#include "gui/hud/resources/SmallResourceWidgetView.h"
#include "libs/base/Clock.h"

namespace gui {

SmallResourcePresenter::SmallResourcePresenter(const Ref<SmallResourceWidgetView>& view, bool producing,
                                               player::Resource& resource,
                                               Ref<player::IResourceFactory> resourceFactory,
                                               ITickTackManager& tickTackManager, bool progressEnabled)
    : _view(view),
      _resource(resource),
      _resourceFactory(std::move(resourceFactory)),
      _tickTackManager(tickTackManager),
      _producing(producing),
      _progressEnabled(progressEnabled) {
  _view->SetValue(resource.value());
  _view->SetIcon(resource.type());
  if (!producing) _view->Lock();
  UpdateProgressVisibility();
  resource.onChange.Add(this, &SmallResourcePresenter::ChangeResource);
  tickTackManager.Register(this);
}

ResourceType SmallResourcePresenter::resourceType() const { return _resource.type(); }

void SmallResourcePresenter::Clear() {
  _resource.onChange.Remove(this, &SmallResourcePresenter::ChangeResource);
  _tickTackManager.Unregister(this);
}

void SmallResourcePresenter::ResetProgress() {
  _progressPrediction = 0;
  _skipPredictOnce = true;
}

// The bar is hidden once the amount reaches the limit: at 99 of 100 it can show, at 100 of 100 it
// can't.
void SmallResourcePresenter::UpdateProgressVisibility() {
  _view->SetProgressVisible(_progressEnabled && _producing &&
                            _resource.value() < _resourceLimitService->GetResourceLimit(resourceType()));
}

void SmallResourcePresenter::ChangeResource(ResourceType, int64_t value, int64_t) {
  if (!_view) return;
  if (_progressEnabled) UpdateProgressVisibility();
  _view->SetValue(value);
  // Only a change that comes when a unit is complete restarts the bar. Spending the resource
  // halfway through production leaves the bar where it is.
  if (_resourceFactory && (_progressPrediction >= 1 || _resourceFactory->Progress() >= 1)) ResetProgress();
}

void SmallResourcePresenter::TickTack() {
  if (!_resourceFactory || !_view) return;
  double progress = _resourceFactory->Progress(), milliseconds = _resourceFactory->ProductionTime();
  bool isNews = std::exchange(_prevRealProgress, progress) != progress;
  // The skip flag is used up on this tick, whether or not the value is new. A value skipped here
  // is already stored as the previous one, so the estimate runs on from 0 until the factory
  // reports a different value.
  if (!std::exchange(_skipPredictOnce, false) && isNews) _progressPrediction = float(progress);
  _view->SetProgress(_progressPrediction);
  // The factor 1000 turns seconds into milliseconds: a frame of 0.02 s with a production time of
  // 4000 ms adds 0.005. The view gets this step on the next tick. The check avoids a division by
  // zero.
  if (milliseconds > 0) _progressPrediction += float(1000 * TheClock().deltaTime() / milliseconds);
}

}  // namespace gui
