/*
 * Runs the permission service frame by frame against a device whose two answers are plain flags,
 * and records each status that the service announces. The service starts to look when the game
 * regains focus and goes on looking as ticks arrive, so each step visits the settings first and
 * then counts frames around the change of a flag.
 */
#include "core/settings/PushPermissionStatusService.h"

#include <doctest/doctest.h>

#include "core/application/ApplicationService.h"
#include "core/application/IApplicationStatusService.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/CoroutineServices.h"
#include "core/native/NativeBindingsBridge.h"

using namespace core;

namespace {

// Globals, because the bridge takes over the Device while the test still has to change its
// answers.
bool allowed, alarms;
struct Device : NativeBindings {
  bool HasNotificationsPermission() override { return allowed; }
  bool CanScheduleExactAlarms() override { return alarms; }
};

}  // namespace

TEST_CASE("the game notices that the player has changed its permissions") {
  using State = NativeNotificationPermissionState;
  allowed = alarms = true;
  IIoC& ioc = TheGame::ioc();
  CoroutineServices().RegisterServices(ioc);
  ApplicationService().RegisterServices(ioc);
  NativeBindingsBridge bridge(std::make_unique<Device>());
  auto& ticks = ioc.Require<ITickTackManager>();
  auto& application = ioc.Require<IApplicationStatusService>();
  PushPermissionStatusService service(bridge, ticks, application);
  std::vector<State> told;
  Subscription listening = service.onStatusChanged.AddListener([&](State state) { told.push_back(state); });
  auto visitSettings = [&] {
    application.OnApplicationFocus(false);
    application.OnApplicationFocus(true);
  };
  auto frames = [&](int count) {
    while (count-- > 0) ticks.TickTack();
  };

  CHECK(service.status() == State::Granted);
  visitSettings();
  frames(2);
  // Without exact alarms the status is NotGranted, even though notifications are still allowed.
  alarms = false;  // the device reports the permission late
  frames(5);
  CHECK(told == std::vector{State::NotGranted});

  // After each return to the game, the service checks the permissions for eleven frames only.
  visitSettings();
  frames(10);
  // Ten frames have passed with the old answer, so this change is seen in the eleventh, the last
  // one that counts.
  alarms = true;
  frames(1);
  CHECK(told.size() == 2);
  visitSettings();
  frames(11);
  allowed = false;
  frames(5);
  CHECK(told.size() == 2);
}
