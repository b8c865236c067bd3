#pragma once

#include "gui/offers/parts/OfferPages.h"
#include "gui/offers/popup/SpecialOfferWindows.h"

namespace engine {
class Graphic;
}
namespace gui {
class PassOnPointerEvent;
}

namespace offers_gui {

// The popup of special offers. It contains the current offer's window, and while the player turns the page
// also the next offer's window. The popup closes when the current offer's window closes.
class SpecialOfferWindowContainer final : public GUIDialog {
 public:
  Event<bool /* forward */> onSwipe;
  Event<const std::string& /* ident */> onBuy;

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }
  void OnBackButton() override;

  // Replaces the offer that is shown, without an animation. The dots stay as they are.
  void ShowOffer(const ProductWrapper& offer);
  void RotateTo(int32_t pageIndex, bool forward, const ProductWrapper& offer);
  void SetScrollable(bool isScrollable);
  OffersPagesControlWidget& pagesControl() const { return *_offersPagesControlWidget; }
  const Ref<SceneObject>& rewardsRoot() const { return _rewardsRoot; }

 private:
  void OnCreated() override;
  // Makes this offer's window the current one. If the offer's template has no such window, this function
  // returns none and changes nothing.
  Ref<SpecialOfferWindowBase> Load(const ProductWrapper& offer);
  void BlendColors(Sequence& slide, const SpecialOfferWindowBase& from,
                   const SpecialOfferWindowBase& to) const;
  void CompleteSwipe(const Ref<SpecialOfferWindowBase>& old);

  AUTHORED(SceneObject, _offerAnchor);
  AUTHORED(SceneObject, _rewardsRoot);
  AUTHORED(Graphic, _uiBlocker);
  AUTHORED(PassOnPointerEvent, _dragHandler);
  AUTHORED(OffersPagesControlWidget, _offersPagesControlWidget);
  SETTING(PageSlide, _slide);

  Ref<SpecialOfferWindowBase> _currentOfferWindow;
  Tween _sliding;
};

}  // namespace offers_gui
