#pragma once

#include <memory>
#include <utility>

#include "libs/base/Delegate.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Features whose popups open by themselves. If several wait, the feature with the lowest value comes first.
ENUM(UserActivitySchedulerSenderType, int32_t, None = 0, Offer, NewSiege, DailyBonus, RetargetingReward)

// A feature's request to open its popup when the player isn't busy. One of its callbacks is called, once.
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

// Popups that the game opens by itself must not disturb the player. They wait here until the main window of
// the shop or the town has been on top for a second. Then one popup opens.
//
//   _scheduler.TryScheduleForSafeTime(UserActivitySchedulerSenderType::DailyBonus)
//       ->OnReady({this, &DailyBonus::ShowWindow});
class IUserActivitySchedulerService {
 public:
  virtual ~IUserActivitySchedulerService() = default;

  // If the sender has a waiting request already, the new request is cancelled at once. A reconnect cancels
  // all requests.
  virtual std::shared_ptr<UserActivitySchedulerHandle> TryScheduleForSafeTime(
      UserActivitySchedulerSenderType senderId) = 0;
  virtual void Cancel(UserActivitySchedulerSenderType senderType) = 0;
};

}  // namespace gui
