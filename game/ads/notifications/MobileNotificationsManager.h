#pragma once

#include <string>
#include <vector>

#include "core/container/LazyInjection.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/ads/notifications/DayTimeOnlyMobileNotificationSchedulingDecorator.h"

namespace commands {
class IServerTimeModel;
}
namespace core {
class IApplicationStatusService;
}
namespace external {
class IFirebaseBridge;
}
namespace localisation {
class ILocalization;
}
namespace player {
class IFeatureManager;
}
namespace rewards {
class IBattlePassManager;
}
namespace towndefence {
class ITownDefenceMetaManager;
}

namespace ads {

struct MobileNotificationsSettings {
  // When the player is reminded of the game, in seconds after he has left it.
  static std::vector<double>& backToGamePushDeliveryIntervals();
  // For the developer menu: replaces the intervals by `newDeliveryInterval` and later ones, each of which is
  // `newRepeatInterval` seconds longer than the one before.
  static void GenerateDebugBackToGamePushIntervals(double newDeliveryInterval, double newRepeatInterval);
};

// The service is created before the login. Notifications that depend on the player's state are scheduled only
// after Init.
class MobileNotificationsManager final : public IMobileNotificationsManager, public Tracked {
 public:
  MobileNotificationsManager(external::IMobileNotificationsBridge& bridge,
                             INativeBindingsBridge& nativeBindings, localisation::ILocalization& localization,
                             IApplicationStatusService& applicationStatus);

  void ScheduleGameNotification(InGameGroup type) override;
  void CancelAllInGroup(InGameGroup type) override;
  void CancelAll() override;
  void TryRequestPushPermissions() override;
  void Init() override;

 private:
  void OnApplicationGoingToBackground();
  void ScheduleSiege();
  void ScheduleBattlePass();
  void ScheduleNotification(InGameGroup group, const std::vector<double>& intervals,
                            const std::vector<std::string>& keys);
  void Cancel(const LocalNotification& notification);
  void OnPermissionAnswered(bool granted);
  void OnPermissionGranted();

  external::IMobileNotificationsBridge& _bridge;
  localisation::ILocalization& _localization;
  DayTimeOnlyMobileNotificationSchedulingDecorator _dayTime;
  LazyInjection<player::IFeatureManager> _featureManager;
  LazyInjection<towndefence::ITownDefenceMetaManager> _defence;
  LazyInjection<rewards::IBattlePassManager> _battlePass;
  LazyInjection<IServerTimeModel> _serverTime;
  LazyInjection<external::IFirebaseBridge> _firebase;
  bool _inited = false;
};

}  // namespace ads
