#pragma once

#include "libs/base/Event.h"

namespace core {

// What happens to the application on its device: the player puts it away, comes back, ends it.
class IApplicationStatusService {
 public:
  virtual ~IApplicationStatusService() = default;

  Event<bool, float>
      OnApplicationPauseEvent;  // whether it pauses; when it resumes, the seconds it was paused
  Event<bool> OnApplicationFocusEvent;
  Event<> OnApplicationSaveTempDataEvent;  // the game may never come back: save what must not be lost
  Event<> onApplicationGoingToBackground;  // time to plan local notifications
  Event<> OnApplicationQuitEvent;
  Event<> onLowMemory;

  // Called by the component that the engine tells these things.
  virtual void OnApplicationPause(bool pauseStatus) = 0;
  virtual void OnApplicationFocus(bool hasFocus) = 0;
  virtual void OnApplicationQuit() = 0;
  virtual void OnApplicationSaveData() = 0;
  virtual void OnApplicationGoingToBackground() = 0;
};

}  // namespace core
