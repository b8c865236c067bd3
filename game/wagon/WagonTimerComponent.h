#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// A countdown in seconds. A system must call Update in each frame, and Complete when `timeLeft` is 0.
class WagonTimerComponent : public Tracked {
 public:
  float timeLeft = 0, startTime = 0, delayBeforeStart = 0;
  bool active = false;
  TavrekEventWrapper<> complete, started, tick;

  float timePassed() const { return startTime - timeLeft; }

  // `started` is only raised if `delay` is 0.
  void SetTimer(float time, float delay);
  void Update(float deltaTime);
  void Complete();

  void AddStartTime(float time);
  void AddTime(float time);  // increases `timeLeft`, at most to `startTime`
  void Scale(float scale);
  void Activate() { active = true; }
  void Pause() { active = false; }
  // Removes all listeners.
  void Clear();
};

}  // namespace wagon
