#pragma once

#include "core/application/IApplicationHoldService.h"
#include "core/requests/CancelableRequestContainer.h"

namespace core {

class IApplicationStatusService;

class ApplicationHoldService final : public IApplicationHoldService, public Tracked {
 public:
  static constexpr int MAX_HOLD_TIME = 30;  // seconds
  static constexpr int AFTER_HOLD_TIME = 5;

  explicit ApplicationHoldService(IApplicationStatusService& applicationStatus);

  bool isAfterHold() const override;
  bool IsLongHold(float pauseTime) const override;
  void WaitFor(std::shared_ptr<ICancellableRequest> request) override;
  void Reset() override;

 private:
  static constexpr double Never = 0;  // _lastPauseEndTime before any pause has ended

  void OnPause(bool paused, float pauseTime);

  CancelableRequestContainer _ignoreHoldRequests;
  bool _ignoreHoldTime = false;
  double _lastPauseEndTime = Never;
};

// While this request is active, IApplicationHoldService::IsLongHold returns false. It stays active for ten
// seconds after Cancel, because the player needs a moment to come back.
class IgnoreHoldRequest final : public ICancellableRequest, public Tracked {
 public:
  bool canceled() const override { return _canceled; }
  void Cancel() override;

 private:
  bool _canceled = false;
};

}  // namespace core
