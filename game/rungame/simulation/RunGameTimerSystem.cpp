/*
 * Counts down named timers with the run's `deltaTime` and completes those whose time is up. A
 * shared scale, set in Create and changed by ScaleTimers, adapts their length to fast travel. An
 * ident stays taken until its timer is unregistered, or is inactive at the end of an Update.
 */
#include "game/rungame/simulation/RunGameTimerSystem.h"

#include "libs/logging/CustomLog.h"

namespace rungame {

void RunGameTimerSystem::Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
                                const RunGameSettingsTemplate& template_) {
  _timerScale = state.fastTravelMode ? template_.settings.fast_travel_ability_mod : 1;
}

void RunGameTimerSystem::Update(RunGameState& state) {
  _stepping = _timers;
  for (const TimerPtr& timer : _stepping) {
    // An earlier timer's listener may have ended this one during the same pass.
    if (!timer->active) continue;
    timer->Update(state.deltaTime);
    if (timer->timeLeft <= 0) timer->Complete();
  }
  _stepping.clear();
  std::erase_if(_timers, [](const TimerPtr& timer) { return !timer->active; });
}

Ref<RunGameTimerComponent> RunGameTimerSystem::FindTimer(std::string_view ident) const {
  const auto found = std::ranges::find(_timers, ident, &RunGameTimerComponent::ident);
  return found == _timers.end() ? nullptr : found->get();
}

void RunGameTimerSystem::RegisterTimer(const std::string& ident, TimerPtr timer,
                                       bool ignoreAbilityTimeScale) {
  if (FindTimer(ident)) return CustomLog::LogError("timer: " + ident + " already registered");
  if (!ignoreAbilityTimeScale) timer->Scale(_timerScale);
  _timers.push_back(std::move(timer));
}

void RunGameTimerSystem::UnRegisterTimer(const std::string& ident) {
  if (!std::erase_if(_timers, [&](const TimerPtr& timer) { return timer->ident == ident; }))
    CustomLog::LogError("timer: " + ident + " not exist");
}

void RunGameTimerSystem::ScaleTimers(float scale) {
  // The factors multiply: after 0.5 and then 2, the scale is back where it was.
  _timerScale *= scale;
  for (const TimerPtr& timer : _timers) timer->Scale(scale);
}

}  // namespace rungame
