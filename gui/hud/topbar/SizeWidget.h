/*
 * Declares the view and the presenter that show how full the shop is. The presenter gets the count
 * and the limit from two managers and hands both to the view, which only draws them.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "gui/hud/topbar/GlobalCanvasWidget.h"
#include "libs/base/Subscription.h"

namespace engine {
class Text;
}
namespace shop {
class IMapItemManager;
class IShopBuilderManager;
}  // namespace shop

namespace gui {

class GUIAnimationSetter;
class QVSlicedFilledImage;

// Keeps no numbers of its own: each call of UpdateValue has to bring both the count and the limit.
class SizeWidgetView final : public GlobalCanvasWidgetView {
 public:
  void UpdateValue(int32_t value, int32_t limit);
  void ShowNotEnoughAnimation();

 private:
  void Created() override;

  AUTHORED(QVSlicedFilledImage, _progress);
  AUTHORED(Text, _resourceValue);
  AUTHORED(GUIAnimationSetter, _notEnoughAnimation);
};

// Shows how much furniture there is in the shop, and how much fits in.
class SizeWidgetPresenter final : public GlobalCanvasWidgetPresenter {
 public:
  explicit SizeWidgetPresenter(const Ref<SizeWidgetView>& view);

 private:
  void OnChangedValue();
  void OnClick() override;

  LazyInjection<shop::IShopBuilderManager> _shopBuilderManager;
  LazyInjection<shop::IMapItemManager> _mapItemManager;
  Ref<SizeWidgetView> _view;
  // The handlers behind these use the presenter, so they are held as its member.
  std::vector<Subscription> _changes;
};

}  // namespace gui
