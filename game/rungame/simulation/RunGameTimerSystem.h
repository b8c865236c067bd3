#pragma once

#include "game/rungame/RunGameTimerComponent.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

// Updates the timers of the heroes' cooldowns and of the bubbles above units. The timers stop while the run
// is paused. Fast travel changes how long they last.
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
  std::vector<TimerPtr> _stepping;  // a copy of `_timers` for Update, because listeners may change them
};

}  // namespace rungame
