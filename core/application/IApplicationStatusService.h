#pragma once

#include "libs/base/Event.h"

namespace core {

// Reports when the player puts the application in the background, comes back or ends it.
class IApplicationStatusService {
 public:
  virtual ~IApplicationStatusService() = default;

  // True and 0 when a pause begins; false and the length of the pause in seconds when it ends.
  Event<bool, float> OnApplicationPauseEvent;
  Event<bool> OnApplicationFocusEvent;
  Event<> OnApplicationSaveTempDataEvent;  // the application may be ended soon: save what must not be lost
  Event<> onApplicationGoingToBackground;  // the moment to schedule local notifications
  Event<> OnApplicationQuitEvent;
  Event<> onLowMemory;

  // Called by the component that receives the engine's application events.
  virtual void OnApplicationPause(bool pauseStatus) = 0;
  virtual void OnApplicationFocus(bool hasFocus) = 0;
  virtual void OnApplicationQuit() = 0;
  virtual void OnApplicationSaveData() = 0;
  virtual void OnApplicationGoingToBackground() = 0;
};

}  // namespace core
