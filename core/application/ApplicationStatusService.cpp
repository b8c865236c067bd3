#include "core/application/ApplicationStatusService.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/scene/FrameLoop.h"
#include "external/IMobileNotificationsBridge.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

ApplicationStatusService::ApplicationStatusService() {
  engine::TheFrameLoop().onLowMemory.Add(this, &ApplicationStatusService::OnLowMemory);
}

void ApplicationStatusService::OnApplicationPause(bool pauseStatus) {
  double now = TheClock().utcNow();
  if (pauseStatus) _pauseStartTime = now;
  float pauseTime = float(now - _pauseStartTime);
  TheConsole().Write(ConsoleKind::warning,
                     Format("Pause status : {0}, pause time: {1}", pauseStatus, pauseTime));
  OnApplicationPauseEvent.RaiseGuarded("pause", pauseStatus, pauseTime);
}

void ApplicationStatusService::OnApplicationFocus(bool hasFocus) {
  OnApplicationFocusEvent.RaiseGuarded("focus", hasFocus);
}

void ApplicationStatusService::OnApplicationQuit() { OnApplicationQuitEvent.RaiseGuarded("quit"); }

void ApplicationStatusService::OnApplicationSaveData() {
  OnApplicationSaveTempDataEvent.RaiseGuarded("saving temporary data");
}

void ApplicationStatusService::OnApplicationGoingToBackground() {
  auto bridge = TheGame::ioc().GetClass<external::IMobileNotificationsBridge>();
  if (!bridge) return;
  bridge->StarPostForegroundingScheduling();
  onApplicationGoingToBackground.RaiseGuarded("going to the background");
  bridge->CompletePostForegroundingScheduling();
}

void ApplicationStatusService::OnLowMemory() {
  CustomLog::LogWarning("Low memory received");
  onLowMemory.RaiseGuarded("low memory");
}

}  // namespace core
