/*
 * Offers ways to finish a running timer early, and a button to accept the result once it has
 * ended. The embedded timer widget reports total and remaining time, from which the prices are
 * scaled down on each update. The setters and the timer events all end in UpdateButtons, which
 * derives the visibility of every button from the stored prices, the skip function and the
 * widget's completion state.
 */
#include "gui/widgets/timers/UpgradeTimerWindow.h"

#include <cmath>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

constexpr std::string_view UpgradeCompleteBar = "gui/general/complete";
constexpr std::string_view UpgradeCompleteButton = "gui/general/button/accept";

// Hides the button if there is no price or its count is below 1, and sets the price only on a
// visible button.
void Offer(BuyButton& button, const std::optional<PriceContainer>& price, BuyActionType actionType) {
  button.object().SetActive(price && price->count >= 1);
  if (button.object().isActive()) button.SetPrice(price, actionType);
}

}  // namespace

void UpgradeTimerWindow::OnCreated() {
  _completeBtn->AddClickListener(this, [this] {
    onComplete.Raise();
    CloseAtOnce();
  });
  _hardBtn->onBuy.Add(this, [this](const PriceContainer& price) {
    // Drops a purchase that arrives after the offer was hidden, for example because the timer has
    // ended. This handler closes the window before raising its event; the one for _speedUpBtn does
    // it the other way round.
    if (!_hardBtn->object().isActive()) return;
    CloseAtOnce();
    onHardSpeedUp.Raise(price);
  });
  _speedUpBtn->onBuy.Add(this, [this](const PriceContainer& price) {
    if (!_speedUpBtn->object().isActive()) return;
    onSpeedUp.Raise(price);
    CloseAtOnce();
  });
  _adButton->onBuy.Add(this, [this](const PriceContainer&) {
    if (_adButton->object().isActive()) onAdvertisementSpeedUp.Raise();
  });
}

// ---- what the window shows

void UpgradeTimerWindow::InitRegion() {
  SetTexts("gui/window/expand_in_progress/title", UpgradeCompleteBar, UpgradeCompleteButton);
  _name->object().SetActive(false);
  ShowIconOf(true, false);
  GOUtils::LoadAddressableIcon(_mapItemImage, GUIConstants::MAIN_MENU_PATH, "Shop");
}

void UpgradeTimerWindow::InitItem(std::string_view nameKey, const std::string& logoName, int32_t fromLevel,
                                  int32_t toLevel) {
  SetTexts("gui/window/upgrade_in_progress/title", UpgradeCompleteBar, UpgradeCompleteButton);
  _name->SetText(Localized(nameKey));
  ShowIconOf(true, true);
  GUIConstants::LoadMapItemIcon(_mapItemImage, logoName);
  _fromLevel->SetText(std::to_string(fromLevel));
  _toLevel->SetText(std::to_string(toLevel));
}

void UpgradeTimerWindow::InitSkipCraft(std::string name, const std::string& iconAddress) {
  SetTexts("gui/window/craft_in_progress/title", "gui/general/ready", "gui/general/button/claim");
  // The name is shown as given, whereas InitItem takes a key and localises it.
  _name->SetText(std::move(name));
  ShowIconOf(false, false);
  GOUtils::LoadAddressableIcon(_invItemImage, iconAddress);
}

void UpgradeTimerWindow::SetTexts(std::string_view titleKey, std::string_view barKey,
                                  std::string_view buttonKey) {
  _title->SetText(Localized(titleKey));
  _completeTimerText->SetText(Localized(barKey));
  _completeBtnText->SetText(Localized(buttonKey));
}

void UpgradeTimerWindow::ShowIconOf(bool isFurniture, bool withLevels) {
  _mapItemContainer->SetActive(isFurniture);
  _invItemContainer->SetActive(!isFurniture);
  _levels->SetActive(withLevels);
}

void UpgradeTimerWindow::InitTimer(const std::string& requestId, bool isCompleteState) {
  // Subscribe before Init, because Init can raise both events while it runs. If it finds no timer
  // it raises neither, so the buttons are then updated explicitly below.
  _timeWidget->onTimerUpdate.Add(this, &UpgradeTimerWindow::UpdatePrice);
  _timeWidget->onTimerComplete.Add(this, &UpgradeTimerWindow::UpdateButtons);
  _timeWidget->Init(TimerType::Window, requestId, isCompleteState);
  if (_timeWidget->isComplete()) UpdateButtons();
}

// ---- ways to finish earlier

void UpgradeTimerWindow::SetHardPrice(const PriceContainer& price) {
  // A price of another type is only logged; an earlier hard price stays in force.
  if (price.type != RewardType::resource)
    return CustomLog::LogError(Format("not a hard price {0}", price.Print()));
  _hardPrice = price;
  UpdateButtons();
}

void UpgradeTimerWindow::SetPrice(const PriceContainer& price) {
  _price = price;
  UpdateButtons();
}

void UpgradeTimerWindow::SetAdvertisementSkipFunc(std::function<double()> skipTime,
                                                  AdActionType adActionType) {
  _getSkipTimeFunc = std::move(skipTime);
  _adActionType = adActionType;
  UpdateButtons();
}

void UpgradeTimerWindow::UpdatePrice(double total, double left) {
  _total = total;
  _left = left;
  UpdateButtons();
}

PriceContainer UpgradeTimerWindow::Shrunk(PriceContainer price) const {
  // Rounding up keeps a price of at least 1 on offer while time is left: a count of 100 for 800
  // seconds costs 25 with 200 left, and 1 with 1 left. Until the first update _left equals _total,
  // so the whole price stands. A total of 0 gives 0 instead of a division by zero.
  if (_left != _total)
    price.count = _total > 0 ? ToInt64(std::ceil(double(price.count) / _total * _left)) : 0;
  return price;
}

void UpgradeTimerWindow::UpdateButtons() {
  bool isRunning = !_timeWidget->isComplete();
  _completeBtn->object().SetActive(!isRunning);
  // Yields no price once the timer has ended or if none was set, which makes Offer hide the
  // button.
  auto now = [&](const std::optional<PriceContainer>& whole) {
    return whole && isRunning ? std::optional(Shrunk(*whole)) : std::nullopt;
  };
  Offer(*_hardBtn, now(_hardPrice), BuyActionType::SpeedUp);
  Offer(*_speedUpBtn, now(_price), BuyActionType::SpeedUp);

  // The skip function is asked again on each refresh, but not after completion, so its result may
  // shrink along with the time left.
  double seconds = isRunning && _getSkipTimeFunc ? _getSkipTimeFunc() : 0;
  if (seconds <= 0) return _adButton->object().SetActive(false);
  Offer(*_adButton, economy::AdsPriceContainer::FromSkipTimeByAds(seconds, _adActionType),
        BuyActionType::SkipTimeByAds);
  // The setters come through here as well, so listeners can hear this more often than the timer
  // ticks.
  OnAdsButtonShown.Raise();
}

}  // namespace gui
