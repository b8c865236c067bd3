#pragma once

#include "game/towndefence/battle/TownDefenceWaveManager.h"

namespace towndefence {

// Creates hordes when their waves are due, updates them, and removes the dead ones.
class TownDefenceHordeManger {
 public:
  TownDefenceHordeManger(IRKCommandDispatcher& dispatcher, const TownDefenceTemplate& template_,
                         TownDefenceWaveManager waves, Ref<SceneObject> hordeParent,
                         ITownDefenceGameControls& controls, Ref<HordeCorpsesSystem> corpses)
      : _dispatcher(dispatcher),
        _template(template_),
        _waves(std::move(waves)),
        _hordeParent(std::move(hordeParent)),
        _controls(controls),
        _corpses(std::move(corpses)) {}

  void Prepare() { _waves.Prepare(); }
  void Update(GameState& state);
  auto nextWaves() const { return _waves.nextWaves(); }
  bool AllHordesEnded(const GameState& state) const;

 private:
  void Spawn(TownDefenceWave& wave, GameState& state);

  IRKCommandDispatcher& _dispatcher;
  const TownDefenceTemplate& _template;
  TownDefenceWaveManager _waves;
  Ref<SceneObject> _hordeParent;
  ITownDefenceGameControls& _controls;
  Ref<HordeCorpsesSystem> _corpses;
  size_t _aggroIndex = 0;  // in each tick, only the horde with this index looks for towers along its way
};

}  // namespace towndefence
