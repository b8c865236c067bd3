/*
 * Judges pauses by two measures: how recently one ended and how long it lasted. The status
 * service's pause event sets _lastPauseEndTime, which isAfterHold compares with the clock, while
 * IsLongHold judges the length that its caller passes in. Requests given to WaitFor switch the
 * length check off through _ignoreHoldTime.
 */
#include "core/application/ApplicationHoldService.h"

#include "core/application/IApplicationStatusService.h"
#include "core/container/LazyInjection.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace core {

ApplicationHoldService::ApplicationHoldService(IApplicationStatusService& applicationStatus)
    : _ignoreHoldRequests([this] { _ignoreHoldTime = true; }, [this] { _ignoreHoldTime = false; }) {
  applicationStatus.OnApplicationPauseEvent.Add(this, &ApplicationHoldService::OnPause);
}

void ApplicationHoldService::OnPause(bool paused, float pauseTime) {
  _lastPauseEndTime = paused ? Never : TheClock().utcNow();
}

bool ApplicationHoldService::isAfterHold() const {
  // Never is 0, so before the first pause and during a pause the difference is the whole Unix time
  // and the result is false. After a pause that ended at 1000, 1004 gives true and 1005 gives
  // false.
  return TheClock().utcNow() - _lastPauseEndTime < AFTER_HOLD_TIME;
}

bool ApplicationHoldService::IsLongHold(float pauseTime) const {
  if (!_ignoreHoldTime) return pauseTime > MAX_HOLD_TIME;
  CustomLog::LogDebug("Ignoring hold time due to _ignoreHoldTime");
  return false;
}

void ApplicationHoldService::WaitFor(std::shared_ptr<ICancellableRequest> request) {
  _ignoreHoldRequests.RegisterNewRequest(std::move(request));
}

void ApplicationHoldService::Reset() {
  _ignoreHoldTime = false;
  _ignoreHoldRequests.ClearAllRequests();
  _lastPauseEndTime = Never;
}

namespace {

Routine CancelLater(Ref<IgnoreHoldRequest> request) {
  co_yield WaitSeconds(10);
  CustomLog::Log("IgnoreHoldRequest canceled");
  // The request may have been destroyed during the wait, so the reference is tested again before
  // use.
  if (request) request->onCancel.Raise();
}

}  // namespace

void IgnoreHoldRequest::Cancel() {
  _canceled = true;
  CustomLog::Log("Start IgnoreHoldRequest cancel routine");
  LazyInjection<IHomeThreadHelper>()->ExecuteCoroutine(CancelLater(this));
}

}  // namespace core
