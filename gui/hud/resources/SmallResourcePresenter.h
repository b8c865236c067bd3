#pragma once

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "game/data/ResourceType.h"

namespace player {
class IResourceFactory;
class IResourceLimitService;
class Resource;
}  // namespace player

namespace gui {

class SmallResourceWidgetView;

// Shows the amount of a resource in a SmallResourceWidgetView, and how far the production of the next unit
// is. The factory doesn't report new progress in every frame. Between two reports, the progress bar
// continues to grow at the speed of the production.
class SmallResourcePresenter final : public Tracked, public ITicktackable {
 public:
  SmallResourcePresenter(const Ref<SmallResourceWidgetView>& view, bool producing, player::Resource& resource,
                         Ref<player::IResourceFactory> resourceFactory, ITickTackManager& tickTackManager,
                         bool progressEnabled);

  ResourceType resourceType() const;
  void ResetProgress();
  void Clear();  // stops updating the view

 private:
  void TickTack() override;
  void ChangeResource(ResourceType type, int64_t value, int64_t diff);
  void UpdateProgressVisibility();

  Ref<SmallResourceWidgetView> _view;
  player::Resource& _resource;
  Ref<player::IResourceFactory> _resourceFactory;
  ITickTackManager& _tickTackManager;
  LazyInjection<player::IResourceLimitService> _resourceLimitService;
  double _prevRealProgress = 0;
  float _progressPrediction = 0;
  // Whether to ignore the factory's next progress value. When a unit has just been finished, that value still
  // belongs to the finished unit.
  bool _skipPredictOnce = false;
  bool _producing, _progressEnabled;
};

}  // namespace gui
