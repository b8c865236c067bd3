/*
 * Declares the scheduler that keeps at most one waiting request per sender and is driven by window
 * changes, session ticks and reconnects.
 */
#pragma once

#include <map>

#include "gui/core/IUserActivitySchedulerService.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace core {
class IHomeThreadHelper;
}

namespace gui {

class IGUIManager;

class UserActivitySchedulerService final : public IUserActivitySchedulerService, public Tracked {
 public:
  static constexpr float SAFE_TIMER = 1;  // seconds

  UserActivitySchedulerService(IRKCommandDispatcher& dispatcher, IHomeThreadHelper& homeThread,
                               IGUIManager& guiManager);

  std::shared_ptr<UserActivitySchedulerHandle> TryScheduleForSafeTime(
      UserActivitySchedulerSenderType senderId) override;
  void Cancel(UserActivitySchedulerSenderType senderType) override;

 private:
  void OnDialogChanged();
  void OnSessionTick();
  void OnPreConnect();

  IGUIManager& _guiManager;
  // Sorted by the enum's value, so begin() is the next in line: Offer (1) goes before DailyBonus
  // (3). Handles that are ready or cancelled are no longer in here.
  std::map<UserActivitySchedulerSenderType, std::shared_ptr<UserActivitySchedulerHandle>> _scheduled;
  bool _isActive = false;  // whether the next popup opens when `_safeTimer` has reached 0
  // May end slightly below 0, because a tick subtracts its whole duration.
  float _safeTimer = 0;
};

}  // namespace gui
