#include "game/rungame/simulation/RunGameTeamSystems.h"

#include "game/heroes/Hero.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/simulation/RunGameSystems.h"

namespace rungame {

void RunGameAutoPauseSystem::Create(RunGameState&, RunGameCoreSystems&, RunGameVisualSystems& visualSystems,
                                    const RunGameSettingsTemplate&) {
  _cameraSystem = &visualSystems.cameraSystem;
}

void RunGameAutoPauseSystem::Update(RunGameState& state) {
  if (!state.forcePause) {
    if (_team->hasPendingTeam()) return Report(true);
    if (state.encounter && state.encounter->state > EncounterState::Spawned) return;
    // The player removed all heroes from the team after a battle had been prepared. The run goes on until
    // this battle is over, because the server hears of the change only then.
    if (!state.heroes.empty()) return;
  }
  if (state.isVisible() && _cameraSystem->CameraInTransition()) return;
  state.deltaTime = 0;
  Report(false);
}

void RunGameAutoPauseSystem::Report(bool isRunning) {
  if (std::exchange(_lastGameStartSend, isRunning) == isRunning) return;
  if (isRunning)
    RunnerStats().RunnerStart();
  else
    RunnerStats().RunnerPause();
}

void RunGameStatSystem::Update(RunGameState&) {
  if (!_team->hasPendingTeam()) return;
  _heroPowers.RemoveIf([this](const auto& known) { return !_team->IsInRun(known.key); });
  for (const HeroPtr& hero : _team->pendingTeam()) {
    const uint32_t power = RunGameHelpers::GetCharacterPower(*hero);
    if (const uint32_t* known = _heroPowers.Find(hero->uid()); known && *known != power)
      RunnerStats().RunnerEditHero(*hero);
    _heroPowers.Set(hero->uid(), power);
  }
}

}  // namespace rungame
