#pragma once

#include "engine/motion/Tween.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/offers/parts/OfferParts.h"
#include "libs/base/Event.h"

namespace offers_gui {

class OfferCountdown;
class OfferHudPageContollWidget;
class OfferWidgetViewPreset;

// Shows the offers in the side bar: a stack of cards that take turns on top.
class OfferWidgetView final : public BaseSidebarElement {
 public:
  Event<const std::string& /* the offer on top */> onClick;
  Event<> onTryShow;  // raised when the side bar allows the widget to appear

  SideBarControllerElementType type() const override { return SideBarControllerElementType::OfferWidget; }
  void Setup(const std::vector<payments::OfferPtr>& offers);
  void Show() override;
  void Hide() override;
  void ClearTimer();

 private:
  struct HudOfferPageInfo {
    Ref<OfferWidgetViewPreset> preset;
    std::string offer;
  };

  void OnInitiallyEnableVisibility() override;
  void OnVisibilityChanged(bool isVisible) override {
    if (isVisible)
      onTryShow.Raise();
    else
      Hide();
  }
  void RotateToOffer(size_t index);
  void Select(size_t page);

  AUTHORED(SceneObject, _presetAnchor);
  AUTHORED(OfferHudPageContollWidget, _offerPageControllWidget);
  AUTHORED(OfferCountdown, _countdown);
  SETTING(float, _rotateDuration, 4);

  std::vector<HudOfferPageInfo> _offerPages;
  size_t _currentPage = 0;
  Tween _rotation;
};

}  // namespace offers_gui
