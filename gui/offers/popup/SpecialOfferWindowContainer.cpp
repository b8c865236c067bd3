/*
 * Hosts the window of the current offer and replaces it, either at once or with a slide. Load()
 * creates the new window while the old one still exists, and CompleteSwipe() destroys the old one
 * and starts the new one's clock and effects. A slide only delays that second step. Swipes and
 * purchases are passed on as `onSwipe` and `onBuy`, for the owner to act on.
 */
#include "gui/offers/popup/SpecialOfferWindowContainer.h"

#include "core/container/LazyInjection.h"
#include "engine/input/PointerEvent.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/offers/OffersShowCaseResourcesProvider.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/widgets/swipe/PassOnPointerEvent.h"

namespace offers_gui {

void SpecialOfferWindowContainer::OnCreated() {
  _uiBlocker->SetRaycastTarget(false);
  _offersPagesControlWidget->onRotate.Add(this, [this](bool forward) { onSwipe.Raise(forward); });
  _dragHandler->onBeginDrag = [this](PointerEvent& event) {
    // Hidden page controls turn off dragging too, so SetScrollable(false) stops both. A drag to
    // the left goes forward.
    if (_offersPagesControlWidget->object().isActive()) onSwipe.Raise(event.delta.x < 0);
    return true;
  };
  // The first offer may be loaded before the popup is shown, so its clock and effects are started
  // here as well.
  onShown.Add(this, [this] {
    if (_currentOfferWindow) {
      _currentOfferWindow->countdown().PlayClock();
      _currentOfferWindow->PlaySpecialAnimations();
    }
  });
}

void SpecialOfferWindowContainer::OnBackButton() {
  if (_currentOfferWindow) _currentOfferWindow->OnBackButton();
}

void SpecialOfferWindowContainer::SetScrollable(bool isScrollable) {
  SetShown(_offersPagesControlWidget, isScrollable);
}

Ref<SpecialOfferWindowBase> SpecialOfferWindowContainer::Load(const ProductWrapper& offer) {
  // Must come before `_currentOfferWindow` changes, because it runs the pending CompleteSwipe(),
  // which works on the current window.
  _sliding.Complete();  // an offer may expire while the pages are still sliding
  auto window = LazyInjection<IGUILoader>()->LoadDialog<SpecialOfferWindowBase>(
      _offerAnchor, OffersShowCaseResourcesProvider::GetFullScreenTemplateName(offer));
  if (!window) return nullptr;
  window->GUIView::Show();
  window->Init(offer, {this, [this](const std::string& ident) { onBuy.Raise(ident); }});
  window->onClosing.Add(this, &SpecialOfferWindowContainer::Close);
  // The closing of the replaced window must no longer close the popup.
  if (_currentOfferWindow) _currentOfferWindow->onClosing.Clear();
  return _currentOfferWindow = window;
}

void SpecialOfferWindowContainer::ShowOffer(const ProductWrapper& offer) {
  Ref<SpecialOfferWindowBase> old = _currentOfferWindow;
  if (Load(offer)) CompleteSwipe(old);
}

void SpecialOfferWindowContainer::RotateTo(int32_t pageIndex, bool forward, const ProductWrapper& offer) {
  Ref<SpecialOfferWindowBase> old = _currentOfferWindow, next = Load(offer);
  if (!next) return;
  _offersPagesControlWidget->UpdateSelectedAnimated(pageIndex, _slide.duration, true);
  if (!old) return CompleteSwipe(old);
  // Only the old background is visible during the slide, while BlendColors() turns it to the new
  // colours. CompleteSwipe() then shows the new background.
  next->backRoot()->SetAlpha(0);
  next->countdown().TakeOverFrom(old->countdown());
  // Catches taps during the slide, until CompleteSwipe() turns it off.
  _uiBlocker->SetRaycastTarget(true);
  Sequence slide = _slide.Play(this, old->contentRoot(), next->contentRoot(), forward);
  BlendColors(slide, *old, *next);
  _sliding = slide.OnComplete(this, [this, old] { CompleteSwipe(old); });
}

void SpecialOfferWindowContainer::BlendColors(Sequence& slide, const SpecialOfferWindowBase& from,
                                              const SpecialOfferWindowBase& to) const {
  // Images are paired by name. An image without a counterpart keeps its colour.
  for (const Ref<Image>& image : from.backRoot()->object().GetAllInChildren<Image>())
    if (Ref<SceneObject> twin = to.backRoot()->object().FindDeep(image->object().name());
        twin && twin->Get<Image>())
      slide.Insert(0, TweenColor(image, twin->Get<Image>()->color(), _slide.duration).SetEase(_slide.ease));
}

void SpecialOfferWindowContainer::CompleteSwipe(const Ref<SpecialOfferWindowBase>& old) {
  // There is no old window when the first offer is shown.
  if (old) {
    old->object().SetActive(false);
    old->object().Destroy();
  }
  _uiBlocker->SetRaycastTarget(false);
  if (!_currentOfferWindow) return;
  _currentOfferWindow->backRoot()->SetAlpha(1);
  _currentOfferWindow->countdown().PlayClock();
  _currentOfferWindow->PlaySpecialAnimations();
}

}  // namespace offers_gui
