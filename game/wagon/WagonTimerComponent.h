#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// A countdown in seconds. Its owner must update it in each frame, and complete it when the time is over.
class WagonTimerComponent : public Tracked {
 public:
  float timeLeft = 0, startTime = 0, delayBeforeStart = 0;
  bool active = false;
  TavrekEventWrapper<> complete, started, tick;

  float timePassed() const { return startTime - timeLeft; }

  // A timer with a delay never reports that it has started.
  void SetTimer(float time, float delay);
  void Update(float deltaTime);
  void Complete();

  void AddStartTime(float time);
  void AddTime(float time);  // at most up to `startTime`
  void Scale(float scale);
  void Activate() { active = true; }
  void Pause() { active = false; }
  // Drops all listeners.
  void Clear();
};

}  // namespace wagon
