/*
 * Shows the offers as a stack of cards and brings the next one to the top at a fixed interval. The
 * widget announces itself with a command, and its owner then calls Setup and Show. RotateToOffer
 * animates the cards and Select makes the buttons, page marks and countdown agree with the top
 * card. The current page is shared by all of these and must stay a valid index while there are
 * cards.
 */
#include "gui/offers/hud/OfferWidgetView.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "gui/offers/OffersShowCaseResourcesProvider.h"
#include "gui/offers/hud/OfferWidgetViewPreset.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/offers/parts/OfferPages.h"

namespace offers_gui {

void OfferWidgetView::OnInitiallyEnableVisibility() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindOfferWidgetCommand{.widgetView = this});
}

void OfferWidgetView::Setup(const std::vector<payments::OfferPtr>& offers) {
  // The list is emptied before the old cards are destroyed, so no page refers to a destroyed card.
  for (const HudOfferPageInfo& page : std::exchange(_offerPages, {})) {
    SetShown(page.preset, false);
    page.preset->object().Destroy();
  }
  for (const payments::OfferPtr& offer : offers) {
    auto card = Copy(OffersShowCaseResourcesProvider::GetWidgetTemplate(*offer)->Get<OfferWidgetViewPreset>(),
                     _presetAnchor);
    // A single card is shown at once. Several start hidden and are activated by their animations.
    SetShown(card, offers.size() == 1);
    // The page is looked up at the time of the click, which is right because only the top card's
    // button reacts. The ident is copied in case a handler rebuilds the pages.
    card->button().AddClickListener(
        this, [this] { onClick.Raise(std::string(_offerPages.at(_currentPage).offer)); });
    _offerPages.push_back({card, offer->ident});
  }
  // The page survives a refresh if it still exists: page 2 stays with three offers and becomes 0
  // with two.
  if (_currentPage >= _offerPages.size()) _currentPage = 0;
  SetShown(_offerPageControllWidget, _offerPages.size() > 1);
  _offerPageControllWidget->Init(int32_t(_currentPage), int32_t(_offerPages.size()));
  // With no offers neither branch may run, as both need at least one card.
  if (_offerPages.size() > 1)
    RotateToOffer(_currentPage);
  else if (!_offerPages.empty())
    Select(0);
}

void OfferWidgetView::Show() {
  BaseSidebarElement::Show();
  object().SetActive(true);
  // Ends the old rotation first, so that repeated calls don't leave two running.
  _rotation.Kill();
  if (_offerPages.size() > 1)
    _rotation = Sequence(this)
                    .AppendInterval(_rotateDuration)
                    .Append([this] { RotateToOffer(_currentPage + 1); })
                    .SetLoops(Endless);
}

void OfferWidgetView::Hide() {
  _rotation.Kill();
  BaseSidebarElement::Hide();
  object().SetActive(false);
}

void OfferWidgetView::ClearTimer() { _countdown->Stop(); }

// Puts the card `index` on top of the stack. The next card, if any, is half visible at the right side.
void OfferWidgetView::RotateToOffer(size_t index) {
  using enum OfferWidgetViewPreset::AnimationState;
  size_t count = _offerPages.size(), current = index % count;
  // Adding the count before subtracting 1 keeps the unsigned number from wrapping: with three
  // cards and 0 on top, the previous is 2 and the next is 1.
  size_t previous = (current + count - 1) % count, next = (current + 1) % count;
  auto card = [this](size_t page) { return _offerPages[page].preset; };
  auto isShown = [&](size_t page) { return card(page)->object().isActive(); };
  // With two cards the previous one is also the next, so it goes straight to its waiting place.
  // Page 0 is never prepared this way, so nothing waits behind the last card. A previous card that
  // isn't shown yet starts as Deselected.
  card(previous)->AnimateTranfer(isShown(previous) ? Selected : Deselected,
                                 previous == next && next != 0 ? Prepared : Deselected);
  if (previous != next && next != 0) card(next)->AnimateTranfer(Deselected, Prepared);
  card(current)->AnimateTranfer(isShown(current) ? Prepared : Deselected, Selected);
  Select(current);
}

void OfferWidgetView::Select(size_t page) {
  _currentPage = page;
  for (size_t other = 0; other < _offerPages.size(); ++other)
    _offerPages[other].preset->button().SetInteractive(other == page);
  _offerPageControllWidget->UpdateSelected(int32_t(page));
  _countdown->FollowOffer(_offerPages[page].offer);
}

}  // namespace offers_gui
