/*
 * Counts down first a delay and then the time itself, raising `tick` in each update of the second
 * phase. SetTimer sets up both, and a time of 0 or less leaves the timer inactive. Reaching 0
 * doesn't deactivate it; Complete does.
 */
#include "game/wagon/WagonTimerComponent.h"

#include <algorithm>

namespace wagon {

void WagonTimerComponent::SetTimer(float time, float delay) {
  timeLeft = startTime = time;
  active = time > 0;
  delayBeforeStart = delay;
  if (active && delay <= 0) started.Shoot();
}

void WagonTimerComponent::Update(float deltaTime) {
  if (!active) return;
  if (delayBeforeStart > 0) {
    // The delay uses up the whole frame: with 0.1 left and a frame of 0.3, `timeLeft` stays
    // untouched until the next update.
    delayBeforeStart = std::max(delayBeforeStart - deltaTime, 0.0f);
    return;
  }
  timeLeft = std::max(timeLeft - deltaTime, 0.0f);
  tick.Shoot();
}

void WagonTimerComponent::Complete() {
  active = false;
  complete.Shoot();
}

void WagonTimerComponent::AddStartTime(float time) {
  startTime += time;
  timeLeft += time;
}

void WagonTimerComponent::AddTime(float time) { timeLeft = std::min(timeLeft + time, startTime); }

void WagonTimerComponent::Scale(float scale) {
  startTime *= scale;
  timeLeft *= scale;
}

void WagonTimerComponent::Clear() {
  for (TavrekEventWrapper<>* event : {&complete, &started, &tick}) event->ClearAll(false);
}

}  // namespace wagon
