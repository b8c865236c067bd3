#pragma once

#include <memory>

#include "game/rungame/IRunGameManager.h"
#include "game/rungame/simulation/RunGameState.h"

namespace data {
struct RunGameSettingsTemplate;
}

namespace rungame {

class RunGameCoreSystems;
class RunGameVisualSystems;

// One run. On each tick, updates the systems that simulate and show the run. The run can be shown and hidden
// any number of times. After Clear, the object can't be used again.
class RunGameLoop final : public Tracked, public std::enable_shared_from_this<RunGameLoop> {
 public:
  RunGameLoop();
  ~RunGameLoop();

  bool Prepare(GameVisualMode visualMode);  // false if the run should be visible, but its scene is missing
  void Start();
  void Tick();
  void ReturnToGameVisualized();
  void UnloadVisual();
  void Clear();

  RunGameState& state() { return _gameState; }
  GameVisualMode gameVisualMode() const { return _gameState.visualMode; }

  void UseAbility(uint32_t uid, IRunGameManager::OnAbilityUse onUse);
  Ref<RunGameTimerComponent> GetAbilityTimer(uint32_t uid) const;
  void RequestUpdateTimer(const RKRunGameUpdateTimerCommand& cmd);

  void ActivateBoss();

  bool IsInFastTravelMode() const { return _gameState.fastTravelMode; }
  void ActivateFastTravel();
  void ActivateFastTravelByUser();
  void AnnounceFastTravel();

 private:
  bool FindRoot();
  void RestoreAbilityTimers();
  void ShowAs(GameVisualMode mode);
  void ChangeVisualMode(GameVisualMode mode);
  Ref<RunGameTimerComponent> StartCooldown(const std::string& ident, float seconds, bool ignoreTimeScale);

  const RunGameSettingsTemplate& _template;
  RunGameState _gameState;
  std::unique_ptr<RunGameCoreSystems> _coreSystems;
  std::unique_ptr<RunGameVisualSystems> _visualSystems;
};

}  // namespace rungame
