#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// The windows that the wagon game opens and closes.
class IWagonGameScreens {
 public:
  virtual ~IWagonGameScreens() = default;

  // Opens the display of a round: clock, score and bubbles. The commands in WagonCommands.h update it.
  virtual void OpenHub() = 0;
  virtual void CloseHub() = 0;
  virtual void ShowTutorial(Delegate<> onWindowClosed) = 0;
  virtual void ShowCountdown(Delegate<> onWindowClosed) = 0;

  // Shows the event's bubble over the wagon in the town. Returns false if there is no wagon.
  virtual bool ShowEventBubble() = 0;
  virtual void ClearEventBubble() = 0;
};

}  // namespace wagon
