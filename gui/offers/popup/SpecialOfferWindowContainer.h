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

// The popup that shows special offers, one at a time. Each offer has a window of its own inside the popup.
// When the player closes an offer's window, the popup closes too.
class SpecialOfferWindowContainer final : public GUIDialog {
 public:
  Event<bool /* forward */> onSwipe;
  Event<const std::string& /* ident */> onBuy;

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }
  void OnBackButton() override;

  // Shows the offer without an animation. The dots that stand for the pages don't change.
  void ShowOffer(const ProductWrapper& offer);
  void RotateTo(int32_t pageIndex, bool forward, const ProductWrapper& offer);
  void SetScrollable(bool isScrollable);
  OffersPagesControlWidget& pagesControl() const { return *_offersPagesControlWidget; }
  const Ref<SceneObject>& rewardsRoot() const { return _rewardsRoot; }

 private:
  void OnCreated() override;
  // Loads the offer's window and makes it the current one. Returns none if the window can't be loaded.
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
