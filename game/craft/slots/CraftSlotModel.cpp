/*
 * Holds the state of one craft slot and runs its timer. A blueprint without a product means a
 * craft in progress; OnProgress() raises onTimerReady at its end, and the owner answers with
 * SetNewCraftedItem(). _serverDelay is Unanswered until the server accepts the craft, and until
 * then the timer can't end it.
 */
#include "game/craft/slots/CraftSlotModel.h"

#include "libs/base/Text.h"

namespace craft {

CraftSlotModel::CraftSlotModel(int32_t slotId, Ref<ISchedulerService> scheduler, Ref<IServerTimeModel> time)
    : _slotId(slotId),
      _timerIdent(Format("craft_timer_{0}", slotId)),
      _scheduler(std::move(scheduler)),
      _time(std::move(time)) {}

void CraftSlotModel::Sync(CraftStatus craftStatus, bool canUpgrade, std::shared_ptr<BlueprintItem> blueprint,
                          Product product, int32_t craftCount, double startTime, double duration) {
  _craftedItem = std::move(product);
  _blueprint = std::move(blueprint);
  _startTime = startTime;
  _craftAmount = craftCount;
  // Must be set before onTimerReady is raised below, because the completion reads it.
  _serverDelay = std::make_shared<double>(0);
  _multicraftState = false;
  _canUpgrade = canUpgrade;
  KillCurrentTimer();

  if (_blueprint && !_craftedItem) {
    _duration = duration;
    if (craftStatus <= CraftStatus::complete) {
      // A craft from 1000 with duration 60 gets a timer at 1050, but is ready at once at 1060.
      if (startTime + duration > _time->GetTime())
        UpdateTimer();
      else
        onTimerReady.Raise(*this);
    }
  }
  onStatusUpdated.Raise(*this);
}

void CraftSlotModel::SetNewBlueprint(std::shared_ptr<BlueprintItem> blueprint) {
  _blueprint = std::move(blueprint);
  if (_blueprint) {
    _duration = _blueprint->duration().value();
    _startTime = _time->GetTime();
    _serverDelay = std::make_shared<double>(Unanswered);
    UpdateTimer();
  } else {
    KillCurrentTimer();
  }
  onStatusUpdated.Raise(*this);
}

void CraftSlotModel::SetNewCraftedItem(Product item, Rarity rarity, int32_t craftCount) {
  _craftedItem = std::move(item);
  if (_craftedItem) {
    UnsubFromTimer();
    _craftAmount = craftCount;
    _craftedItem->SetRarity(rarity);
  } else if (_blueprint) {
    // Taking the product away resumes the craft with its old start and duration.
    UpdateTimer();
  }
  onStatusUpdated.Raise(*this);
}

void CraftSlotModel::UpgradeCraftedItem(Rarity rarity) {
  _canUpgrade = false;
  _craftedItem->SetRarity(rarity);
  onStatusUpdated.Raise(*this);
}

// Unanswered keeps the restarted timer from completing the craft again at once.
void CraftSlotModel::TakeProductBack() {
  *_serverDelay = Unanswered;
  SetNewCraftedItem(nullptr, Rarity::common, 0);
}

void CraftSlotModel::FreeSlot() {
  KillCurrentTimer();
  _duration = 0;
  _craftedItem = nullptr;
  _blueprint = nullptr;
  _craftAmount = 0;
  _canUpgrade = true;
  _multicraftState = false;
  onStatusUpdated.Raise(*this);
}

void CraftSlotModel::SkipCraft() {
  _duration = 0;
  // CraftManager now reports the end with this delay, even if the server hasn't accepted the craft yet.
  if (*_serverDelay == Unanswered) *_serverDelay = 0;
  KillCurrentTimer();
}

void CraftSlotModel::SkipTime(int32_t percents, int32_t minTime) {
  // With a duration of 200, 25 percent and a minTime of 60, the skip is 60, not 50.
  SkipTime(std::max(_duration * percents / 100, double(minTime)));
}

void CraftSlotModel::SkipTime(double timeToSkip) {
  if (!_timer) return;
  // Moves the start and keeps the duration: a start of 1000 and a skip of 30 give 970.
  _startTime -= timeToSkip;
  FollowServer();
}

void CraftSlotModel::FollowServer() {
  std::shared_ptr<Timer> timer = _timer;  // keeps the timer alive if the craft ends in this call
  if (timer) timer->UpdateStartTime(shownStart(), shownStart() + _duration);
}

void CraftSlotModel::UpdateTimer() {
  KillCurrentTimer();
  _timer = _scheduler->Register(_timerIdent, shownStart() + _duration, shownStart(), {});
  _timer->onProgressCallback.Add(this, &CraftSlotModel::OnProgress);
}

void CraftSlotModel::KillCurrentTimer() {
  UnsubFromTimer();
  _scheduler->ForceKillTimer(_timerIdent);
}

void CraftSlotModel::UnsubFromTimer() {
  if (std::shared_ptr<Timer> timer = std::exchange(_timer, nullptr))
    timer->onProgressCallback.Remove(this, &CraftSlotModel::OnProgress);
}

void CraftSlotModel::OnProgress(float progress) {
  std::shared_ptr<Timer> timer = _timer;
  if (progress >= 1 && *_serverDelay == Unanswered) {
    // A timer without any duration gets an end that lies ahead while the answer is pending.
    if (timer->duration() <= 0) timer->UpdateExpireTime(_time->GetTime() + 1);
    return;
  }
  onTimerUpdate.Raise(*this, progress);
  // A listener of onTimerUpdate may have stopped or replaced the timer; the old one must then not
  // report an end.
  if (progress < 1 || _timer != timer) return;
  // Unsubscribing first prevents a second report and spares a timer that a listener starts.
  UnsubFromTimer();
  onTimerReady.Raise(*this);
}

}  // namespace craft
