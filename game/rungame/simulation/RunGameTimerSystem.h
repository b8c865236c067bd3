#pragma once

#include "game/rungame/RunGameTimerComponent.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

// Runs the cooldowns and the timers of the screens' bubbles, and removes each one when it ends. They stop
// while the run is paused; fast travel scales them.
class RunGameTimerSystem final : public RunGameSystem {
 public:
  using TimerPtr = std::shared_ptr<RunGameTimerComponent>;

  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate& template_) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState&) override { _timers.clear(); }

  Ref<RunGameTimerComponent> FindTimer(std::string_view ident) const;
  void RegisterTimer(const std::string& ident, TimerPtr timer, bool ignoreAbilityTimeScale);
  void UnRegisterTimer(const std::string& ident);
  void ScaleTimers(float scale);  // also scales timers that are registered later

 private:
  float _timerScale = 1;
  std::vector<TimerPtr> _timers;
  std::vector<TimerPtr> _stepping;  // a copy for Update, because listeners add and remove timers
};

}  // namespace rungame
