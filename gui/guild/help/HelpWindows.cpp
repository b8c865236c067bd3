/*
 * Displays one help request with its countdown and its price in gems, both as a row of the board
 * and inside the window that confirms a purchase. Bind stores the request, and from then on Frame
 * compares the whole seconds left with those on display. When they differ, ShowTime recalculates
 * the time and the price first, and then an event tells the listeners. HardHelpWindow depends on
 * that order, because it reads hardPrice() in its listener.
 */
#include "gui/guild/help/HelpWindows.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Text.h"
#include "game/data/guild/IGuildDict.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/player/IUserInfoService.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Numbers.h"

namespace guild_gui {
namespace {

// The remaining time, rounded up to whole seconds.
double SecondsLeft(const GuildHelpRequest& request) {
  // With 0.2 seconds left this gives 1, so 0 appears when end_time is reached and not before.
  return std::max(0.0, std::ceil(request.end_time - LazyInjection<IServerTimeModel>()->GetTime()));
}

}  // namespace

std::string GuildHelpRequestHelper::GetItemLocalizeName(const GuildHelpRequest& request) {
  if (request.type == HelpRequestType::map_extend) return Localized("gui/window/clan_help/shop_expand");
  const MapItemTemplate* item = LazyInjection<IMapItemLibrary>()->TryGetValue(request.item_name);
  return Localized("gui/window/clan_help/furniture_upgrade", item ? Localized(item->client.title) : "",
                   request.level);
}

int32_t GuildHelpRequestHelper::HardPrice(const GuildHelpRequest& request, double secondsLeft,
                                          int32_t discountPercent) {
  // Also prevents a division by zero. Example: a count of 100 for a duration of 3600, with 900
  // seconds left and a 25 percent discount, gives 25 * 0.75 = 18.75, which is rounded up to 19.
  // The float matters at whole results: 20 percent gives a factor slightly above 0.8, so with 1800
  // seconds left the product is just over 40 and the price is 41.
  if (request.price.empty() || request.duration <= 0) return 0;
  // A float, because the server expects exactly the price that it calculates with a float.
  const float factor = 1 - float(discountPercent) / 100;
  return ToInt32(
      std::ceil(double(request.price.front().count) / double(request.duration) * secondsLeft * factor));
}

// ---- HelpDataView

void HelpDataView::OnCreated() {
  // Stands for all three optional buttons: a view that has `_buyButton` must have the other two as
  // well.
  if (!_buyButton) return;
  _freeClickButton->AddClickListener(this, [this] { Click(*_freeClickButton, onFreeClick); });
  _skipByAdsButton->onBuy.Add(this, [this](const PriceContainer&) { Click(*_skipByAdsButton, onAdsClick); });
  _buyButton->onBuy.Add(this, [this](const PriceContainer&) { Click(*_buyButton, onHardClick); });
}

void HelpDataView::Click(const ButtonProxy& button, const Event<>& event) {
  // Stored before the event, because the board's listeners read clickPosition() while they handle
  // it.
  _clickPosition = button.transform().position();
  event.Raise();
}

void HelpDataView::Bind(const GuildHelpRequest& request) {
  _request = request;
  // The user's info may not have arrived yet. The name then stays empty until the board refills
  // its rows.
  const RKUserInfo* user = LazyInjection<player::IUserInfoService>()->GetUserByUID(request.user_id);
  _playerAvatar->Show(request.user_id, user ? user->avatar_ref : "");
  _playerName->SetText(user ? user->nickname : "");
  _itemName->SetText(GuildHelpRequestHelper::GetItemLocalizeName(request));
  ShowTime();
}

void HelpDataView::SetHelps(bool isFree, double skipTimeByAd) {
  SetShown(_freeClickButton, isFree);
  SetShown(_skipByAdsButton, skipTimeByAd > 0);
  // A view without buttons must not get a positive skipTimeByAd, since the button is used here
  // without a test.
  if (skipTimeByAd > 0)
    _skipByAdsButton->SetPrice(
        economy::AdsPriceContainer::FromSkipTimeByAds(skipTimeByAd, AdActionType::guild_help),
        BuyActionType::SkipTimeByAds);
}

void HelpDataView::Frame() {
  // Both values are whole numbers, so comparing doubles with == is exact. After 0 has been shown
  // they stay equal, which is why onTimerExpired isn't raised again.
  if (!_request || SecondsLeft(*_request) == _secondsLeft) return;
  ShowTime();
  if (_secondsLeft > 0)
    onTimerProgress.Raise();
  else
    onTimerExpired.Raise();
}

void HelpDataView::ShowTime() {
  _secondsLeft = SecondsLeft(*_request);
  // At least 1, to avoid dividing by zero. With a length of 100 and 25 seconds left the progress
  // is 0.75. Rounding up can make the remaining time longer than the whole: 59.5 seconds count as
  // 60, so the progress is held at 0 and the text at 59.5.
  const double length = std::max(1.0, _request->end_time - _request->start_time);
  _timer->SetProgress(float(std::max(0.0, 1 - _secondsLeft / length)));
  _timer->SetText(TimeUtils::ToTimeString(std::min(length, _secondsLeft), false));

  // Calculated even without a `_buyButton`, because HardHelpWindow shows this price on its own
  // button.
  _hardPrice = GuildHelpRequestHelper::HardPrice(
      *_request, _secondsLeft,
      LazyInjection<IGuildDict>()->template_().help_request_settings.discount_percent);
  SetShown(_buyButton, _hardPrice > 0);
  if (_buyButton && _hardPrice > 0)
    _buyButton->SetPrice(PriceContainer::FromResource(_hardPrice, ResourceType::hard),
                         BuyActionType::SpeedUp);
}

// ---- HelpBoardWindow and HardHelpWindow

void HelpBoardWindow::OnCreated() {
  _helpAllButton->AddClickListener(
      this, [this] { onHelpAllClicked.Raise(_helpAllButton->transform().position()); });
}

void HelpBoardWindow::SetState(bool isEmpty, size_t freeHelps) {
  SetShown(_empty, isEmpty);
  SetShown(_helpAllButton, freeHelps > 0);
  _notificationText->SetText(std::to_string(freeHelps));
}

void HardHelpWindow::OnCreated() {
  // The copy lives until the listeners have returned, so one of them may close the window before
  // it uses the price.
  _hardBuy->onBuy.Add(this,
                      [this](const PriceContainer& price) { OnBuyButton.Raise(PriceContainer(price)); });
  _helpDataView->onTimerProgress.Add(this, &HardHelpWindow::UpdatePrice);
  _helpDataView->onTimerExpired.Add(this, &HardHelpWindow::Close);
}

void HardHelpWindow::Bind(const GuildHelpRequest& request) {
  _helpDataView->Bind(request);
  UpdatePrice();
}

void HardHelpWindow::UpdatePrice() {
  // HardPrice rounds up, so while a priced request runs, a discount below 100 percent still leaves
  // at least 1. A 0 means there is nothing left to sell.
  if (_helpDataView->hardPrice() < 1) return Close();
  _hardBuy->SetPrice(PriceContainer::FromResource(_helpDataView->hardPrice(), ResourceType::hard),
                     BuyActionType::HelpAgain);
}

}  // namespace guild_gui
