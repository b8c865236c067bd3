#pragma once

#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/ITownDefenceGameControls.h"
#include "game/towndefence/battle/TownDefenceHeroManager.h"
#include "game/towndefence/battle/TownDefenceHordeManger.h"
#include "game/towndefence/battle/TownDefenceTowerManager.h"
#include "game/towndefence/field/TavrekDrawSystem.h"

namespace towndefence {

// The objects that a battle uses in its scene.
struct Battlefield {
  std::vector<Ref<SpawnView>> spawns;
  std::vector<Ref<TowerView>> towers;
  Ref<SceneObject> hordeParent;
  Ref<HordeCorpsesSystem> corpses;
};

// Simulates the battle of the current siege on this device, one tick per frame. The server only gets the
// outcome. ITownDefenceMetaManager must have a siege when this object is created.
class TownDefenceGame final : public ITownDefenceGameControls, public Tracked {
 public:
  TownDefenceGame(ITownDefenceLibrary& library, IRKCommandDispatcher& dispatcher, IRandomPoolModel& random,
                  town::ITownBuildingsService& buildings, heroes::ICharacterManager& characters,
                  player::IWorkerService& workers, player::IPlayerManager& player,
                  ITownDefenceMetaManager& metaManager, Battlefield field);
  ~TownDefenceGame();

  const GameState& state() const { return _state; }

  // Sets up the towers, the supplies and the characters, and informs the screen.
  void Prepare();
  void Start();
  void UpdateGameLoop();

  void AddHero(std::shared_ptr<TowerHero> hero, TownDefenceTower& tower);
  void ExtractHero(uint32_t heroId, TownDefenderCharacterType heroType, TownDefenceTower& tower,
                   bool byPlayer) override;
  void AddTowerSupplies(TownDefenceTower& tower, int32_t count);

 private:
  void Tick();
  GameState::State CheckEndConditions();
  void EndGame();
  void OnHeroListChanged() { TownDefenceTowerManager::UpdateProductionSpeed(_state); }

  const TownDefenceTemplate& _template;
  IRKCommandDispatcher& _dispatcher;
  ITownDefenceMetaManager& _metaManager;
  GameState _state;
  TavrekDrawSystem _drawSystem;
  TownDefenceTowerManager _towerManager;
  TownDefenceHordeManger _hordeManager;
  TownDefenceHeroManager _heroManager;
};

}  // namespace towndefence
