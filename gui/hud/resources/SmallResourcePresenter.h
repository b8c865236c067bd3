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

// Shows the amount of a resource and the progress of its production. Between the factory's reports, the
// progress bar continues by itself.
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
  // Whether to ignore the factory's next progress value, because it still belongs to the finished unit.
  bool _skipPredictOnce = false;
  bool _producing, _progressEnabled;
};

}  // namespace gui
