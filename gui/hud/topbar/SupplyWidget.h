#pragma once

#include "core/container/LazyInjection.h"
#include "engine/motion/Tween.h"
#include "game/data/ResourceType.h"
#include "gui/hud/topbar/GlobalCanvasWidget.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine
namespace player {
class IResourceService;
}
namespace towndefence {
class ITownDefenceMetaManager;
}

namespace gui {

class CustomProgressBar;
class GUIAnimationSetter;

// The player's supplies for a siege. New ones fly into the bar. Its colour says whether they are enough.
class SupplyWidgetView final : public GlobalCanvasWidgetView {
 public:
  void InitSupply(int64_t minValue, int64_t maxValue, int64_t current);
  void SetCurrentSupply(int64_t currentValue);

 private:
  void Enabled() override;
  void Disabled() override { StopAnimations(); }
  void StopAnimations();
  void OnLabelArrived();
  void AnimateProgressBar();
  void RefreshBarColor();

  SETTING(Vector2, _moveStartPosition, -50, -300);
  AUTHORED(CustomProgressBar, _progressBar);
  SETTING(Color, _normalBarColor);
  SETTING(Color, _minValueBarColor);
  AUTHORED(RectTransform, _moveRoot);
  AUTHORED(CanvasGroup, _moveGroup);
  AUTHORED(Text, _moveCountText);
  AUTHORED(GUIAnimationSetter, _addAnimation);
  AUTHORED(GUIAnimationSetter, _moveAnimation);

  int64_t _minValue = 0, _maxValue = 0, _lastValue = 0, _currentValue = 0;
  Tween _barTweener;
};

// Shows the supplies for a siege, but only while the town prepares for one.
class SupplyWidgetPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  explicit SupplyWidgetPresenter(const Ref<SupplyWidgetView>& view);
  bool CanActivate() const override;
  void SetActive(bool active) override;
  void RefreshData();

 private:
  void OnChangeResource(ResourceType type, int64_t count);

  LazyInjection<towndefence::ITownDefenceMetaManager> _defenceMetaManager;
  LazyInjection<player::IResourceService> _resourceService;
  Ref<SupplyWidgetView> _view;
};

}  // namespace gui
