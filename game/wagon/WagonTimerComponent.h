#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Namespaces.h"

namespace wagon {

// Counts seconds down, and no more: its owner advances it in each frame, and completes it when it has run
// out.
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
