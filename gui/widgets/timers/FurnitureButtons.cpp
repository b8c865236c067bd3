/*
 * Fills the gauge of a refill button and the state of an upgrade button. The gauge follows one
 * source at a time, either a player resource or the stock of a showcase, and each Init method
 * first drops the previous source through Forget. Changes arrive by events and end in UpdateView.
 * The upgrade button draws its state in Init, and while an upgrade runs, a scheduler timer
 * triggers UpdateProgress.
 */
#include "gui/widgets/timers/FurnitureButtons.h"

#include <algorithm>

#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/SchedulerConstants.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"
#include "libs/logging/CustomLog.h"

namespace gui {

// ---- RefillButtonViewContainer

// Stops following the previous piece of furniture, because the window reuses this widget for other pieces.
void RefillButtonViewContainer::Forget() {
  if (_stockService) _stockService->OnStockChange.Remove(this, &RefillButtonViewContainer::InitShowCase);
  _stockService = {};
  // With no type set, OnChangeResource matches nothing, so resource changes no longer overwrite
  // the gauge of a chest or showcase.
  _resourceType.reset();
  // Undoes the greying that an earlier bucket may have left.
  ShowAvailable(true);
}

void RefillButtonViewContainer::ShowAvailable(bool isAvailable) {
  _progress->blocked = !isAvailable;  // takes effect at the next SetProgress
  _grayscaler->SetGrayscaleMode(!isAvailable);
  _imageCanvasGroup->SetAlpha(isAvailable ? 1 : 0.5f);
}

void RefillButtonViewContainer::InitBucket(const shop::MapItemWrapper& mapItem) {
  ResourceType resource = mapItem.template_().resourceType;
  LazyInjection<player::IResourceLimitService> limits;
  // The gauge needs an upper limit to show a share of it.
  if (!limits->isResourceLimited(resource))
    return CustomLog::LogError(Format("resource must be limited: {0}", resource));
  int64_t amount = LazyInjection<player::IResourceService>()->GetResourceValue(resource);
  Init(resource, amount, limits->GetResourceLimit(resource));
  const player::IResourceFactory* factory = LazyInjection<player::IIndustriesService>()->GetFactory(resource);
  // Has to follow Init, whose call of Forget makes the button look available again. A resource
  // without a factory counts as unavailable.
  ShowAvailable(factory && factory->IsProductionAvailable());
  // Repeats the update made in Init, because the bar applies `blocked` only when its progress is
  // set.
  UpdateView(amount, _maxValue);
}

void RefillButtonViewContainer::Init(ResourceType resourceType, int64_t currentValue, int64_t maxValue) {
  Forget();
  _resourceType = resourceType;
  // Kept because OnChangeResource brings only the new amount, not the limit.
  _maxValue = maxValue;
  GUIConstants::LoadResourceSprite(_icon, resourceType);
  UpdateView(currentValue, maxValue);
  LazyInjection<player::IResourceService>()->OnChangeResource.Add(
      this, &RefillButtonViewContainer::OnChangeResource);
}

void RefillButtonViewContainer::OnChangeResource(ResourceType type, int64_t value) {
  if (type == _resourceType) UpdateView(value, _maxValue);
}

void RefillButtonViewContainer::InitChest(const shop::MapItemWrapper& mapItem) {
  Forget();
  GUIConstants::LoadMapItemIcon(_icon, mapItem.currentLvlTemplate().icon_name);
}

void RefillButtonViewContainer::InitShowcase(shop::MapItemWrapperPtr mapItem,
                                             const Ref<inventory::IStockService>& stockService) {
  if (!stockService) return CustomLog::LogError("InitShowCase _stockService == null");
  if (!mapItem) return CustomLog::LogError("InitShowCase _mapItem == null");
  // Must come before the new service is stored, since Forget inside it unsubscribes from the
  // stored service and clears it.
  InitChest(*mapItem);
  _mapItem = std::move(mapItem);
  _stockService = stockService;
  _stockService->OnStockChange.Add(this, &RefillButtonViewContainer::InitShowCase);
  InitShowCase();
}

// Redraws the showcase, at first from InitShowcase, whose name differs only in one capital, and
// then at every stock change.
void RefillButtonViewContainer::InitShowCase() {
  inventory::IStockService::Container stock = _stockService->GetStockContainer(_mapItem->id);
  if (!stock) return CustomLog::LogError("Stock is null!");
  // Counts the slots that are not free. With 3 of them and 8 unlocked, the text is 3/8 and the bar
  // stands at 0.375.
  UpdateView(std::ranges::count(stock->slots(), false, &inventory::SlotBinding::isFree),
             _mapItem->currentLvlTemplate().slots_unlocked);
}

void RefillButtonViewContainer::UpdateView(int64_t currentValue, int64_t maxValue) {
  if (_title) _title->object().SetActive(false);
  // A maximum of 0 gives an empty bar instead of a division by zero.
  _progress->SetProgress(maxValue > 0 ? float(currentValue) / float(maxValue) : 0);
  _progressCount->SetText(Format("{0}/{1}", currentValue, maxValue));
}

// ---- UpgradeMapItemButton

void UpgradeMapItemButton::Init(shop::MapItemWrapperPtr wrapper) {
  _wrapper = std::move(wrapper);
  // Lets go of the timer of the previous call, which would otherwise keep calling UpdateProgress
  // after the wrapper has changed.
  if (_timer)
    std::exchange(_timer, nullptr)->onProgressCallback.Remove(this, &UpgradeMapItemButton::UpdateProgress);
  // A finished upgrade that hasn't been accepted counts as busy too: it uses the same layout, with
  // a full bar and the ready text.
  bool isBusy = _wrapper->upgInProgress() || _wrapper->upgComplete();
  _upgradeAvailable->SetActive(!isBusy);
  _upgradeInProgress->SetActive(isBusy);
  _icon->object().SetParent(isBusy ? _inProgressIconAnchor : _iconAnchor, Keep::local);
  _icon->Fill();
  _progress->object().SetActive(isBusy);
  if (!_wrapper->upgInProgress()) {
    _progress->SetProgress(1.0f);
    return _progress->SetText(Localized("gui/general/ready"));
  }
  _timer = LazyInjection<ISchedulerService>()->GetTimer(SchedulerConstants::GetRunTimerName(_wrapper->id));
  // The scheduler may have no such timer. The call below still draws the current state once, and
  // otherwise saves waiting for the first callback.
  if (_timer) _timer->onProgressCallback.Add(this, &UpgradeMapItemButton::UpdateProgress);
  UpdateProgress(0);
}

// Ignores the timer's own value and works from server time. After 45 of 60 seconds the bar stands
// at 0.75 and the text is made from 16 seconds.
void UpgradeMapItemButton::UpdateProgress(float) {
  if (!_wrapper->upgStartTime()) return;
  double elapsed = LazyInjection<IServerTimeModel>()->GetTime() - *_wrapper->upgStartTime();
  double duration = _wrapper->upgDuration();
  _progress->SetProgress(duration > 0 ? float(elapsed / duration) : 1);
  // The time shown never falls below one second, even if the upgrade is overdue but not yet marked
  // as complete.
  _progress->SetText(TimeUtils::ToTimeString(std::max(0.0, duration - elapsed) + 1, false));
}

}  // namespace gui
