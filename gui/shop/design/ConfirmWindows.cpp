/*
 * Fills the window that confirms a purchase, and the one about a job that must be finished before
 * another can start. For the second window, both Init overloads reduce an upgrade or an expansion
 * to the same four values and hand them to Follow. Follow subscribes to the job's timer, and each
 * progress callback runs SetTimer, which updates the text, the buttons and the remaining price in
 * gems.
 */
#include "gui/shop/design/ConfirmWindows.h"

#include <algorithm>
#include <cmath>

#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/SchedulerConstants.h"
#include "engine/ui/Text.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/shop/expansion/ExtensionRegion.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Numbers.h"

namespace shop_gui {

// The result points into the caller's prices, so it is valid only as long as they are.
const PriceContainer* FirstResourcePrice(std::span<const PriceContainer> prices) {
  auto found = std::ranges::find(prices, RewardType::resource, &PriceContainer::type);
  return found == prices.end() ? nullptr : &*found;
}

// ---- ConfirmBuyWindow

bool ConfirmBuyWindow::IsNeededFor(std::span<const PriceContainer> prices) {
  return std::ranges::any_of(prices, &PriceContainer::isHardPrice);
}

void ConfirmBuyWindow::OnCreated() {
  for (const auto& button : {_softBuy, _hardBuy}) {
    // Init only shows buttons and never hides them, so both must start hidden. A currency without
    // a price then has no button.
    button->object().SetActive(false);
    button->onBuy.Add(this, &ConfirmBuyWindow::Buy);
  }
  _cancel->AddClickListener(this, [this] {
    Close();
    OnCancelClick.Raise();
  });
}

void ConfirmBuyWindow::Buy(const PriceContainer&) {
  Close();
  OnBuyClick.Raise();
}

void ConfirmBuyWindow::Init(ConfirmBuyType type, std::string_view locKey, const std::string& iconName,
                            std::span<const PriceContainer> prices) {
  bool isFurniture = type == ConfirmBuyType::furniture;
  _title->SetText(Localized(Format("gui/window/purchase_confirm/{0}", type)));
  _name->SetText(Localized(locKey));
  (isFurniture ? GUIConstants::LoadMapItemIcon : GUIConstants::LoadSurfaceItemIcon)(_image,
                                                                                    ToLower(iconName));
  for (const PriceContainer& price : prices) {
    // Prices in neither coins nor gems have no button here.
    if (!price.isSoftPrice() && !price.isHardPrice()) continue;
    BuyButton& button = price.isSoftPrice() ? *_softBuy : *_hardBuy;
    button.object().SetActive(true);
    // Furniture and wall decor are labelled as bought, while floors, walls, windows and window
    // patterns are labelled as unlocked.
    button.SetPrice(price, isFurniture || type == ConfirmBuyType::wall_decor ? BuyActionType::Buy
                                                                             : BuyActionType::Unlock);
  }
}

// ---- ConfirmMapItemUpgradeWindow

void ConfirmMapItemUpgradeWindow::OnCreated() {
  _hardBuy->onBuy.Add(this, [this](const PriceContainer& price) {
    Close();
    onSkipAnotherUpgrade.Raise(price);
  });
  _completeUpd->AddClickListener(this, [this] {
    Close();
    onCompleteAnotherUpgrade.Raise();
  });
  _cancel->AddClickListener(this, &GUIDialog::Close);
}

void ConfirmMapItemUpgradeWindow::Init(const MapItemWrapper& data) {
  // Null if there is no next level. The empty price list then leaves _hardPrice at 0, and the gem
  // button stays hidden.
  const MapItemLevel* next = data.nextLvlTemplate();
  Follow("upgrade", SchedulerConstants::GetRunTimerName(data.id), data.upgComplete(),
         next ? std::span(next->instant_upgrade_price) : std::span<const PriceContainer>());
}

void ConfirmMapItemUpgradeWindow::Init(const ExtensionRegionData& data) {
  // An expire_time of 0 means that no wait is running, so the expansion counts as complete.
  Follow("expand", ExpansionTimerName(data), data.expandTimeComplete || data.expire_time == 0,
         data.instant_price);
}

void ConfirmMapItemUpgradeWindow::Follow(std::string job, const std::string& timerName, bool isComplete,
                                         std::span<const PriceContainer> instantPrice) {
  _job = std::move(job);
  _title->SetText(Localized(Format("gui/warning/another_{0}_already_run/title", _job)));
  if (const PriceContainer* price = FirstResourcePrice(instantPrice)) _hardPrice = price->count;
  // A completed job needs no timer. If the lookup finds none either, the job is treated as
  // complete below.
  if (!isComplete) _timer = LazyInjection<ISchedulerService>()->TryGetTimer(timerName);
  if (_timer) _timer->onProgressCallback.Add(this, &ConfirmMapItemUpgradeWindow::SetTimer);
  // Fills the window at once instead of waiting for the first callback. Without a timer, a
  // progress of 1 selects the complete state.
  SetTimer(_timer ? _timer->GetProgress() : 1);
}

void ConfirmMapItemUpgradeWindow::SetTimer(float progress) {
  // The order matters: _timer may be null if progress is 1, and the first comparison then keeps it
  // from being used.
  bool isRunning = progress < 1 && _timer->duration() > 0;
  _description->SetText(Localized(
      Format("gui/warning/another_{0}_already_{1}/description", _job, isRunning ? "run" : "complete")));
  _completeUpd->object().SetActive(!isRunning);
  _cancel->object().SetActive(isRunning);
  _hardBuy->object().SetActive(isRunning && _hardPrice > 0);
  // Past this line the job is running, so _timer is set.
  if (!_hardBuy->object().isActive()) return;
  // The price falls with the time left. If the whole wait of 3600 costs 50 gems and 1000 is left,
  // 50 / 3600 * 1000 = 13.9 becomes 14. Rounding up keeps the price at 1 gem or more until the
  // time is over.
  int64_t price = ToInt64(std::ceil(double(_hardPrice) / _timer->startDuration() * _timer->duration()));
  _hardBuy->SetPrice(PriceContainer::FromResource(price, ResourceType::hard), BuyActionType::SpeedUp);
}

}  // namespace shop_gui
