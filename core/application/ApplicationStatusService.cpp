/*
 * Turns the engine's application calls into events that other services subscribe to. Most calls
 * are passed straight on, but a pause is first measured, saving ends with a write of the
 * preferences, and going to the background is wrapped in calls to the notification bridge.
 * Low-memory warnings take another way in, through the frame loop's own event.
 */
#include "core/application/ApplicationStatusService.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "engine/device/Preferences.h"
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
  // Storing the start before the subtraction makes a beginning pause report 0. A pause from 1000
  // to 1042 reports 42 when it ends.
  if (pauseStatus) _pauseStartTime = now;
  // The subtraction is done in double, because a float can't hold present Unix times to the
  // second.
  float pauseTime = float(now - _pauseStartTime);
  TheConsole().Write(ConsoleKind::warning,
                     Format("Pause status : {0}, pause time: {1}", pauseStatus, pauseTime));
  OnApplicationPauseEvent.Raise(pauseStatus, pauseTime);
}

void ApplicationStatusService::OnApplicationFocus(bool hasFocus) { OnApplicationFocusEvent.Raise(hasFocus); }

void ApplicationStatusService::OnApplicationQuit() { OnApplicationQuitEvent.Raise(); }

void ApplicationStatusService::OnApplicationSaveData() {
  OnApplicationSaveTempDataEvent.Raise();
  engine::ThePreferences().Save();  // once, after all listeners have made their changes
}

void ApplicationStatusService::OnApplicationGoingToBackground() {
  auto bridge = TheGame::ioc().GetClass<external::IMobileNotificationsBridge>();
  // Without a bridge the event isn't raised either, so its listeners can rely on running between
  // the two bridge calls.
  if (!bridge) return;
  bridge->StarPostForegroundingScheduling();
  onApplicationGoingToBackground.Raise();
  bridge->CompletePostForegroundingScheduling();
}

void ApplicationStatusService::OnLowMemory() {
  CustomLog::LogWarning("Low memory received");
  onLowMemory.Raise();
}

}  // namespace core
