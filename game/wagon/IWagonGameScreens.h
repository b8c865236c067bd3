#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// The windows that the wagon game opens and closes.
class IWagonGameScreens {
 public:
  virtual ~IWagonGameScreens() = default;

  // Opens clock, score and bubbles. They listen to the commands of WagonCommands.h from then on.
  virtual void OpenHub() = 0;
  virtual void CloseHub() = 0;
  virtual void ShowTutorial(Delegate<> onWindowClosed) = 0;
  virtual void ShowCountdown(Delegate<> onWindowClosed) = 0;

  // Shows the event's bubble over the wagon in the town; false when the wagon isn't there.
  virtual bool ShowEventBubble() = 0;
  virtual void ClearEventBubble() = 0;
};

}  // namespace wagon
