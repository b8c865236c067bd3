#pragma once

#include <memory>
#include <utility>

#include "libs/base/Delegate.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The features that wait for a calm moment. The one with the lowest value comes first.
ENUM(UserActivitySchedulerSenderType, int32_t, None = 0, Offer, NewSiege, DailyBonus, RetargetingReward)

// A request for a calm moment. One of its two callbacks is called, once.
class UserActivitySchedulerHandle {
 public:
  explicit UserActivitySchedulerHandle(UserActivitySchedulerSenderType senderId) : _senderId(senderId) {}

  UserActivitySchedulerSenderType senderId() const { return _senderId; }

  UserActivitySchedulerHandle& OnReady(Delegate<> action) {
    _onReady = std::move(action);
    return *this;
  }
  // If the request is already cancelled, the action is called at once.
  UserActivitySchedulerHandle& OnCancel(Delegate<> action) {
    if (_canceled)
      action();
    else
      _onCancel = std::move(action);
    return *this;
  }

 private:
  friend class UserActivitySchedulerService;

  void SetReady() {
    _onCancel = {};
    std::exchange(_onReady, {})();
  }
  void SetCancel() {
    _canceled = true;
    _onReady = {};
    std::exchange(_onCancel, {})();
  }

  UserActivitySchedulerSenderType _senderId;
  Delegate<> _onReady, _onCancel;
  bool _canceled = false;
};

// Popups that the game opens by itself must not disturb the player. They wait here until he has looked at the
// shop or the town for a second, and one popup opens at each such moment.
//
//   _scheduler.TryScheduleForSafeTime(UserActivitySchedulerSenderType::DailyBonus)
//       ->OnReady({this, &DailyBonus::ShowWindow});
class IUserActivitySchedulerService {
 public:
  virtual ~IUserActivitySchedulerService() = default;

  // While a request waits, a second one of the same sender is cancelled at once. A reconnect cancels all.
  virtual std::shared_ptr<UserActivitySchedulerHandle> TryScheduleForSafeTime(
      UserActivitySchedulerSenderType senderId) = 0;
  virtual void Cancel(UserActivitySchedulerSenderType senderType) = 0;
};

}  // namespace gui
